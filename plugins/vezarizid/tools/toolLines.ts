import { newGuid } from '@shared/helpers/ids'
import { where } from '@shared/server/listQuery'
import type { ToolLine, ToolRecord } from './records'
import { toolApi } from './toolApi'

export interface ToolBill {
  master: { ID: string; BillNo: string }
  Tool: ToolLine[]
}

/** The named texts of a record, empty where it has none. */
export const textsOf = <Field extends string>(source: object, ...fields: Field[]) =>
  Object.fromEntries(fields.map((field) => [field, (source as Record<Field, unknown>)[field] ?? ''])) as Record<
    Field,
    string
  >

const toolLine = (tool: ToolRecord, BillID: string): ToolLine => ({
  ID: newGuid(),
  BillID,
  ToolID: tool.ID,
  ...textsOf(
    tool,
    'ToolCode',
    'ToolName',
    'ToolBrand',
    'ToolUnit',
    'ToolSpec',
    'ServiceProvider',
    'CarType',
    'OriginalCode',
  ),
  ToolTypeID: tool.TypeInnerCode ?? '',
  ToolTypeCode: tool.TypeCode ?? '',
  ToolTypeName: tool.TypeName ?? '',
  Amount: Math.max(1, Number(tool.Amount) || 1),
  selected: true,
})

export const hasTool = (lines: { ToolID: string }[], id: string) => lines.some(({ ToolID }) => ToolID === id)

/** A tool that has a line already keeps that line. */
export function addTools({ master, Tool }: ToolBill, tools: ToolRecord[]) {
  for (const tool of tools) if (!hasTool(Tool, tool.ID)) Tool.push(toolLine(tool, master.ID))
}

export async function getToolsList(ids: string[]): Promise<ToolRecord[]> {
  const param = [where('ID', '()', ids.join(','))]
  return (await toolApi.getToolList({ param, pageSize: 20, pageNumber: -1, pageIndex: 1 })).rows
}
