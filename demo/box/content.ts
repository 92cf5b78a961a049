/** Anything but JSON: a page, a picture. */
export class Content {
  constructor(
    readonly data: string | Buffer,
    readonly type: string,
    readonly headers: Record<string, string> = {},
    readonly status?: number,
  ) {}
}
