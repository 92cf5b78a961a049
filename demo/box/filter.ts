/** Gives a property's value by its name, so that a filter can look at it. */
export type Lookup = (key: string) => unknown;
export type Filter = (lookup: Lookup) => boolean;

/**
 * Reads an item filter: LDAP search filters (RFC 4515) with "and", "or" and "equals".
 * An unescaped "*" is refused: it would be a substring search, which the box doesn't offer.
 */
export function parseFilter(text: string): Filter {
  let at = 0;

  const filter = expression();
  if (at < text.length) fail('the end');
  return filter;

  function expression(): Filter {
    expect('(');
    const sign = text[at];
    const filter = sign === '&' || sign === '|' ? combination(sign) : comparison();
    expect(')');
    return filter;
  }

  function combination(sign: '&' | '|'): Filter {
    at++;
    const parts: Filter[] = [];
    do parts.push(expression());
    while (text[at] === '(');
    return sign === '&'
      ? (lookup) => parts.every((part) => part(lookup))
      : (lookup) => parts.some((part) => part(lookup));
  }

  function comparison(): Filter {
    const [, key] = take(/([A-Za-z][\w.-]*)=/y, 'a name and "="');
    const [raw] = take(/(?:[^()*\\\0]|\\[\da-fA-F]{2})*/y, 'a value');
    const wanted = unescape(raw);
    return (lookup) => {
      const value = lookup(key);
      return Array.isArray(value) ? value.map(String).includes(wanted) : String(value) === wanted;
    };
  }

  function expect(character: string): void {
    if (text[at] !== character) fail(`"${character}"`);
    at++;
  }

  function take(pattern: RegExp, wanted: string): RegExpExecArray {
    pattern.lastIndex = at;
    const match = pattern.exec(text) ?? fail(wanted);
    at = pattern.lastIndex;
    return match;
  }

  function fail(wanted: string): never {
    throw new Error(`Bad filter: ${wanted} expected at position ${at} of ${text}`);
  }
}

/** Escapes stand for the bytes of the value's UTF-8 form. */
function unescape(value: string): string {
  return value.replace(/(?:\\[\da-fA-F]{2})+/g, (bytes) =>
    Buffer.from(bytes.replaceAll('\\', ''), 'hex').toString('utf8'),
  );
}
