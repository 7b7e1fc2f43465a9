/** The fields of a model's fluid record, in the order in which they are shown. */
const FLUIDS = {
  o1v2: '机油保养加注量',
  oiltype: '基础油类型',
  oillevel: '机油级别',
  o1spec: '机油规格',
  o2v1: '自动变速箱油大修加注量',
  o2v2: '自动变速箱油保养加注量',
  o2spec: '自动变速箱油规格',
  o3v1: '手动变速箱油大修加注量',
  o3v2: '手动变速箱油保养加注量',
  o3spec: '手动变速箱油规格',
  o4v: '制动液加注量',
  o4spec: '制动液规格',
  o5v: '转向助力油加注量',
  o5spec: '转向助力油规格',
  o6v: '空调制冷剂加注量',
  o6spec: '空调制冷剂规格',
  o7v: '冷却液加注量',
  o7spec: '冷却液规格',
}

export const fluidFacts = (record?: Record<string, string>) =>
  Object.entries(FLUIDS).flatMap(([field, label]) => (record?.[field] ? { label, value: record[field] } : []))
