/** An answer of 400 or more. The phrase is fixed English text that the client tells apart. */
export class Refusal extends Error {
  constructor(
    phrase: string,
    readonly status = 403,
    readonly more: Record<string, unknown> = {},
  ) {
    super(phrase);
  }
}

export const missing = (what: string) => new Refusal(`${what} Not Found`, 404);
