// The one file that an installation edits. These values fit the sandbox, which answers as every server on the
// address that the pages come from. What each setting means: plugins/shared/settings.ts.
window.ortavSettings = {
  shopServerBase: location.origin + '/api/',
  brandedShopServerBases: { tovrenda: location.origin + '/api/', qelmo: location.origin + '/api/' },
  uploadSessionId: '5b1f0c52-7d3e-4a86-9c41-e20a6f8d3b97',

  ssoBase: location.origin + '/',
  ssoAppKey: '3f9a1c7e5b2d48609e4f7a1b8c6d2e05',
  ssoMixIn: '7c41e9a05bd',

  fileServiceBase: location.origin,
  brandLogoHost: location.origin,
  partsServerBase: location.origin + '/ortavnet-client/',
  uploadAppKey: '8D2E6B0A4F7C41959A3E1C5B7D0F2A68',
  uploadMixIn: 'A47C09E3B1',
  sourcingWebBase: location.origin,

  newsServiceBase: location.origin + '/news/',
  newsAppKey: 'c18e5a7304bd4f62a9d07e3b51f6c84a',
  newsMixIn: '91d7b3e60af',

  imScriptUrl: '',
  imAppKey: '6b0e4d92a7c35f18e9d2047bc1a58f63',
  imPictureHost: '',
  imResourceUrl: '',
  stickerUrl: location.origin + '/stickers',

  mapScriptUrl: location.origin + '/sandbox/map.js?v=2.0&s=1&ak=Rk7mT2vQx9LcW4zHn6BdY8sJp3GfA5eU',
  reverseGeocodingUrl: location.origin + '/reverse_geocoding/v3/?ak=uV3nK8wYt5PqZ1sXe7MhC2rLg9DbJ6fA',

  autoX3Gateway: location.origin + '/autox3/',
  autoX3Service: location.origin + '/autox3/app',

  relayEndpoint: location.origin + '/relay',
  relayWord: 'tqvhmzrka',
  altRelayPentId: '',
  altRelayEndpoint: '',
  weChatMarketingBase: location.origin + '/wechat/',
  abuseReportPath: 'v1/api/yunxin/report/submitReport',

  resetCheckPath: 'v1/client/shortMsg/notShiro/checkCode',
  resetPasswordPath: 'v1/client/user/notShiro/resetPassword',
  imTokenField: 'yxToken',
  offices: [
    {
      name: '总部',
      place: '杭州',
      address: '杭州市滨江区示例路 100 号',
      tel: '0571-00000100',
      site: 'www.example.com',
    },
    { name: '华南办事处', place: '广州', address: '广州市白云区示例大道 28 号', tel: '020-00000200' },
    { name: '华北办事处', place: '北京', address: '北京市丰台区示例街 6 号', tel: '010-00000300' },
  ],
  serviceNumber: '400-000-0100',
  userAgreementPage: location.origin + '/sandbox/agreement',
  privacyPolicyPage: location.origin + '/sandbox/privacy',
  filingNumber: '浙ICP备00000000号',

  staffServerBase: location.origin,
  testStaffServerBase: location.origin,
  testShopServerHost: '',
  launchMarker: '6e1c40b7',
}
