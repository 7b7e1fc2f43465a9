import { toolApi } from '../toolApi'

export const TOOL_TYPES = { title: '工具类别', load: () => toolApi.getToolTypeList() }
export const TOOL_SUPPLIER_TYPES = { title: '供应商类别', load: async () => (await toolApi.getSupplierType()).rows }
