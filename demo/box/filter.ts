/** Returns the value of a property of the item that is being tested. */
export type Lookup = (key: string) => unknown;
export type Filter = (lookup: Lookup) => boolean;

/**
 * Parses an item filter: LDAP search filters (RFC 4515) with "and", "or" and "equals".
 * An unescaped "*" is refused, since the box doesn't support substring search.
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

/** Each escape is one byte of the value's UTF-8 encoding. */
function unescape(value: string): string {
  return value.replace(/(?:\\[\da-fA-F]{2})+/g, (bytes) =>
    Buffer.from(bytes.replaceAll('\\', ''), 'hex').toString('utf8'),
  );
}
