/** Splits a serial number into words in capitals, so that ab12, AB12 and AB-12 are equal. */
function words(text: string): string {
  const plain = text.normalize('NFD').replace(/['’\u0300-\u036f]/g, '');
  const found = plain.match(/\p{Lu}+(?!\p{Ll})|\p{Lu}?\p{Ll}+|\d+/gu) ?? [];
  return found.join(' ').toUpperCase();
}

/** Compares two serial numbers regardless of case and separators. */
export function isSameSerialNumber(one = '', other = ''): boolean {
  return words(one) === words(other);
}
