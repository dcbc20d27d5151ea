/** An error that is sent to the client, which recognises it by the phrase: phrases must not change. */
export class Refusal extends Error {
  constructor(
    phrase: string,
    readonly status = 403,
    readonly more: Record<string, unknown> = {},
  ) {
    super(phrase);
  }
}

export const notFound = (what: string) => new Refusal(`${what} Not Found`, 404);
