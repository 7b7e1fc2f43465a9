/** Tags a text for people that is made of a server's fields: of those that it left empty nobody reads "null". */
export const words = (texts: TemplateStringsArray, ...values: unknown[]) =>
  texts.reduce((text, next, index) => text + (values[index - 1] ?? '') + next)
