/*
 * Answers the parts catalogue: choosing a model, listing and finding its parts, planning
 * maintenance and drawing pictures. Every answer is computed from the constant tables in data, so
 * a request changes nothing here. The three catalogueActions tables share one token check and one
 * envelope, while the picture routes are registered directly and send SVG. Two links hold the
 * parts together: partRow's pic_path is what drawing looks up, and part numbers are compared in
 * the bare form that keyOf gives.
 */
import dayjs from 'dayjs'
import { Content, type Fields, refuse, route } from '../../../core/http'
import { sessions } from '../server'
import { type Model, MODELS, type Part, partCode, PARTS, SERVICES, SUB_ASSEMBLIES } from './data'

/** The catalogue words its replies in an envelope of its own. */
function catalogueActions(table: Record<string, (data: Fields) => object>) {
  for (const [path, action] of Object.entries(table))
    route(
      `/ortavnet-client/v1/${path}`,
      ({ body, headers }) => {
        // A missing header turns into the text 'undefined', which is looked up like any other
        // token.
        if (!sessions.has(String(headers.token))) refuse('invalid token')
        // The action's own fields come last, so one called success or statusCode would replace the
        // envelope's value.
        return { success: true, statusCode: 1, ...action(body) }
      },
      ({ message }) => ({ success: false, statusCode: 0, message }),
    )
}

const distinct = <Value>(values: Value[]) => [...new Set(values)]
const modelOf = (tid: unknown) => MODELS.find((model) => model.tid === tid) ?? refuse('无法找到该车型')
/**
 * Drops spaces and hyphens, so that spellings of a number compare equal: '18D 104 221' becomes
 * '18D104221'.
 */
const keyOf = (code: string) => code.replace(/\W/g, '').toUpperCase()

// Models

const modelRecord = ({ tid, name, brand, series, gearbox, litres, year }: Model) => ({
  tid,
  cTimerModelName: name,
  cOemBrand: brand,
  cseries: series,
  cseriesBBG: series,
  ctimerRemarkTransmisType: gearbox,
  tcapacityInLitrel: litres,
  cmodelYear: year,
  cdriveForm: '前置前驱',
  cfuelType: '汽油',
})

const ofSeries = ({ cSeriesName }: Fields) => MODELS.filter(({ series }) => series === cSeriesName)
const nested = (data: unknown[]) => ({ data: { data } })

// For selectCarBrand, letter and brand are joined into one text because distinct compares by value
// only for primitives; two equal objects would both stay. The joined text also sorts by letter
// first. Taking it apart again with entry[0] and slice(1) needs letters of exactly one character.
catalogueActions({
  'epc/getCarTypeByVin': ({ vin }) => ({
    data: MODELS.filter((model) => model.vin === vin).map(({ tid, name, brand, series, gearbox, litres, year }) => {
      // Runs for each model with the given VIN. T1001 and T1002 share theirs, so the reply can
      // hold two models to choose from.
      const engine = { pgearexp: gearbox, pvolume: litres, pcaryear: year }
      return { plevelid: tid, psalename: name, pbrand: brand, pserial: series, cSeriesBBG: series, ...engine }
    }),
  }),
  'carType/selectCarBrand': () =>
    nested(
      distinct(MODELS.map(({ letter, brand }) => letter + brand))
        .sort()
        .map((entry) => ({ tLetter: entry[0], cOemBrand: entry.slice(1) })),
    ),
  'carType/selectSerName'({ cOemBrand }) {
    // An unknown brand gives an empty list, not a refusal. The first model can speak for the
    // maker, since the maker is looked up by brand alone.
    const models = MODELS.filter(({ brand }) => brand === cOemBrand)
    const seriesList = distinct(models.map(({ series }) => series)).map((cSeriesName) => ({ cSeriesName }))
    return nested(models[0] ? [{ cOemAbbrebiation: models[0].maker, seriesList }] : [])
  },
  'carType/selectModelYear': (key) => nested(distinct(ofSeries(key).map(({ year }) => year))),
  'carType/selectModelName': (key) =>
    nested(ofSeries(key).flatMap((model) => (model.year === key.cModelYear ? modelRecord(model) : []))),
  'epc/getCarModelListByTid': ({ tid }) => ({ data: [modelRecord(modelOf(tid))] }),
  'epc/getCarModelConfigByTid': ({ tid }) => ({ result: [modelRecord(modelOf(tid))] }),
})

// Parts

function partRow(model: Model, part: Part) {
  // The row carries the number twice: kps_code as the maker writes it, and kps_code_tmp as the key
  // that fitting matches. pic_sequence is the figure that drawing prints beside the part.
  const { name, of, sequence, price, perCar } = part
  const kps_code = partCode(model, part)
  return {
    kps_name: name,
    timer_name: name,
    kps_code,
    kps_code_tmp: keyOf(kps_code),
    price,
    timer_assembly: of.assembly,
    timer_sub_assembly: of.name,
    pic_num: of.id,
    pic_name: of.name,
    pic_path: `drawings/${of.id}`,
    pic_sequence: sequence,
    remark_brief: `单车用量 ${perCar}`,
    remark_detail: `适用于${model.year}款${model.series}`,
    enable: 1,
  }
}

/**
 * modelOf runs for each matching part, so an unknown tid is refused only when some part matches;
 * otherwise the result is just empty.
 */
const partsOf = (tid: unknown, matches: (part: Part) => boolean) => ({
  result: PARTS.filter(matches).map((part) => partRow(modelOf(tid), part)),
})

/**
 * The same letters stand in fitting's pattern, so a new brand has to be added in both places.
 */
const BRANDS = { 博远: 'BY', 德驰: 'DC' }

/** The models and parts of a maker's number, or of a brand's, which has the brand's letters in front. */
function fitting(code = '') {
  // Separators go first, then one prefix: 'BY-18D104221' and '18D 104 221' both end as
  // '18D104221'. The maker's numbers begin with a digit, so they lose nothing here.
  const key = keyOf(code).replace(/^(BY|DC)/, '')
  // Builds a row for each pair of model and part, 5 × 19 = 95, and filters afterwards. A number
  // depends on the brand and not on the single model, so one number matches every model of its
  // brand; callers that want a single answer take the first. An empty key matches nothing.
  return MODELS.flatMap((model) => PARTS.map((part) => ({ model, ...partRow(model, part) }))).filter(
    ({ kps_code_tmp }) => kps_code_tmp === key,
  )
}

/**
 * Without a text every name matches, which the list of hot names relies on.
 */
const namesWith = (text = '') => PARTS.flatMap(({ name }) => (name.includes(text) ? { timerStandName: name } : []))

// getStandNameList counts pages from 1: page 2 with 5 names each is slice(5, 10). getOEPrice gives
// at most one row for each number asked and skips those that fit nothing, so its rows must be
// matched by number, not by position.
catalogueActions({
  'epc/getPartsInfo': ({ tid, pic_num, timer_name }) =>
    partsOf(tid, ({ of, name }) => of.id === pic_num || name === timer_name),
  'epc/partsInfoByTid': ({ tid, parts_name }) => partsOf(tid, ({ name }) => name.includes(parts_name)),
  'epc/getPicInfo': ({ tid, sub_assembly_id }) => partsOf(tid, ({ of }) => of.id === sub_assembly_id),
  'epc/getAssemblyCatalogueByType'({ timerType }) {
    const subs = SUB_ASSEMBLIES.filter(({ category }) => category === timerType)
    // Ids of one assembly are joined with commas: 发动机 has two sub-assemblies and gets '104,105'.
    const idsOf = (name: string) => subs.flatMap(({ assembly, id }) => (assembly === name ? id : [])).join()
    const names = distinct(subs.map(({ assembly }) => assembly))
    return { data: names.map((assembly) => ({ assembly, subAssemblyIds: idsOf(assembly) })) }
  },
  'epc/getStandNameListForHot': () => ({ data: namesWith().slice(0, 14) }),
  'epc/getStandNameListForSearch': ({ standName }) => ({ data: namesWith(standName) }),
  'epc/getStandNameList': ({ standName, pageNo, pageSize }) => ({
    page: { records: namesWith(standName).slice((pageNo - 1) * pageSize, pageNo * pageSize) },
  }),
  'api/epc/getOEPrice': ({ part_code = '' }) => ({
    result: (part_code as string).split(',').flatMap((code) => fitting(code).slice(0, 1)),
  }),
  'epc/getPartByPartCode': ({ part_code }) => ({
    data: fitting(part_code)
      .slice(0, 1)
      .map(({ kps_name: name, price, model }) => {
        // Without a brand's prefix the empty array leaves brand undefined, and the part counts as
        // 原厂 under the model's own brand.
        const [brand] = Object.entries(BRANDS).find(([, letters]) => part_code.startsWith(letters)) ?? []
        return { name, price, type: brand ? '品牌' : '原厂', brand: brand ?? model.brand, car_oem: model.maker }
      }),
  }),
  'epc/getPartByPartCodeByTid': ({ part_code, tid }) => ({
    data: fitting(part_code).flatMap((row) => (row.model.tid === tid ? { ...row, partName: row.kps_name } : [])),
  }),
  'epc/getAdapterOriginalCode': ({ part_code }) => ({
    result: fitting(part_code)
      .slice(0, 1)
      .map(({ kps_code, model }) => ({ kps_code, c_oem_abbrebiation: model.maker, c_oem_brand: model.brand })),
  }),
  'epc/getAdapterBrandCode'({ part_code }) {
    const [part] = fitting(part_code)
    // A number that fits nothing leaves no brands to map, which is what makes the part! below
    // hold. Otherwise '18D 104 221' gives 'BY-18D104221' and 'DC-18D104221', and fitting leads
    // both back to the same part.
    const brands = part ? Object.entries(BRANDS) : []
    return {
      result: brands.map(([part_brand, letters]) => ({ part_brand, part_code: `${letters}-${part!.kps_code_tmp}` })),
    }
  },
  'epc/getAdapterModels': ({ part_code }) => ({
    result: fitting(part_code).map(({ model: { brand, series, year, name } }) => {
      return { c_oem_brand: brand, c_series_BBG: series, timer_type: `${year}款`, c_timer_model_name: name }
    }),
  }),
})

// Maintenance

const itemsOf = (services: typeof SERVICES) => ({
  data: services.map(({ group, item, parts }) => ({ typeName: group, otherName: item, partNames: parts.join() })),
  msg: '该里程没有保养项目',
})

/**
 * Gives nothing unless the name is both in a service and among PARTS, and two entries for oil. The
 * yearly list wants one for each part and so takes the first.
 */
function entriesOf(tid: unknown, name: string) {
  const service = SERVICES.find(({ parts }) => parts.includes(name))
  const part = PARTS.find((one) => one.name === name)
  if (!service || !part) return []
  const entry = {
    KPS_NAME: name,
    M_NO: partCode(modelOf(tid), part),
    M_USERLEVEL: part.perCar,
    M_UNIT: '个',
    M_PRICE: part.price,
    M_COMMENTS: '',
    M_ACTION: service.group === '常规保养' ? '定期必做' : '检查，必要时更换',
    M_MONTH: service.months ?? '',
    M_KILOMETER: service.km,
  }
  // Oil is counted as 4 litres instead of by perCar and comes in two grades. The first keeps the
  // catalogue's number and price, so it is the one that survives where only the first entry is
  // taken.
  if (name !== '机油') return [entry]
  const oil = { ...entry, M_USERLEVEL: 4, M_UNIT: '升' }
  return [
    { ...oil, M_COMMENTS: '全合成,SN,5W-30' },
    { ...oil, M_COMMENTS: '半合成,SN,5W-40', M_NO: '无件号', M_PRICE: 198 },
  ]
}

// getMainTain lists what falls exactly on the reading: 30000 is a multiple of 5000, 10000 and
// 30000, but the wipers at 20000 stay out. getMainTainListByYearMonth instead takes everything
// whose distance or age has been reached.
catalogueActions({
  'epc/getKilometer': () => ({
    result: distinct(SERVICES.map(({ km }) => km))
      .sort((a, b) => a - b)
      .map((M_KILOMETER) => ({ M_KILOMETER })),
  }),
  'api/epc/getMaintainStandardParts': () => itemsOf(SERVICES),
  'api/epc/getMainTain': ({ kilometer }) => itemsOf(SERVICES.filter(({ km }) => kilometer % km === 0)),
  'epc/getMaintainInfo': ({ tid, partsName }) => ({ result: entriesOf(tid, partsName), desc: '暂无该配件的养护信息' }),
  'epc/getMainTainListByYearMonth'({ tid, year, month, kilometer }) {
    // The request counts months from 1 and Date from 0. diff gives whole months, dropping a
    // started one.
    const age = dayjs().diff(new Date(year, month - 1), 'month')
    // Either limit suffices: at 6000 km and 8 months only the oil service (5000 km, 6 months) is
    // due. Without months the limit is Infinity, which leaves distance to decide.
    const due = SERVICES.filter(({ km, months = Infinity }) => kilometer >= km || age >= months)
    return { result: due.flatMap(({ parts }) => parts.flatMap((name) => entriesOf(tid, name).slice(0, 1))) }
  },
})

// Pictures

const svg = (content: string) =>
  new Content(
    'image/svg+xml',
    `<svg xmlns="http://www.w3.org/2000/svg" width="720" height="300" viewBox="0 0 360 150" font-family="sans-serif">
      <rect width="360" height="150" fill="#fff"/>
      <g fill="none" stroke="#39445a" stroke-width="1.4" stroke-linejoin="round">${content}</g></svg>`,
  )

/** The parts of a sub-assembly along their axis, each under its number. */
function drawing(path = '') {
  // A path that matches no sub-assembly yields a picture with the axis alone.
  const parts = PARTS.filter(({ of }) => path === `drawings/${of.id}`)
  const figures = parts.map(({ outline, sequence }, place) => {
    const label = `<text x="62" y="-14" font-size="12" text-anchor="middle" fill="#39445a" stroke="none">${sequence}</text>`
    // Cuts the width of 360 into equal slots and centres an 80 wide outline in each: two parts
    // have their middles at 90 and 270, so left is 50 and 230. The shift of 48 downwards puts the
    // outline's middle, 40, on the axis at 88.
    const left = (360 * (place + 0.5)) / parts.length - 40
    return `<g transform="translate(${left} 48)"><path d="${outline}" fill="#eef1f5"/>
      <path d="M58-10L48 12" stroke-width=".7"/><circle cx="62" cy="-18" r="9"/>${label}</g>`
  })
  // The axis comes first because SVG paints in order; the filled outlines then cover it.
  return svg(`<path d="M10 88h340" stroke-width=".6" stroke-dasharray="10 3 2 3"/>${figures.join('')}`)
}

const SALOON = `<path fill="#eef1f5" d="M34 110V90q2-12 62-18l38-30h88l44 30q58 4 60 22v16z"/>
  <path fill="#fff" d="M112 72l27-23h38v23zM184 49h35l33 23h-68z"/>
  ${[92, 268].map((x) => `<circle cx="${x}" cy="110" r="21" fill="#39445a"/><circle cx="${x}" cy="110" r="11" fill="#fff"/>`).join('')}`

// Thumbnail and original get the same drawing, as an SVG scales to either size.
route(/\/v1\/api\/epc\/getPartPicFor(Thumbnail|Original)$/, ({ query }) => drawing(query.path))
route('/ortavnet-client/v1/api/epc/getCarSeriesPic', () => svg(SALOON))
