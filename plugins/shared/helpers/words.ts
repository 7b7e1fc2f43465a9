/** A template tag for texts that show a server's fields: where the server has sent null, it writes nothing. */
export const words = (texts: TemplateStringsArray, ...values: unknown[]) =>
  texts.reduce((text, next, index) => text + (values[index - 1] ?? '') + next)
