/** The words of a serial number in capitals, so that ab12, AB12 and AB-12 read alike. */
function words(text: string): string {
  const plain = text.normalize('NFD').replace(/['’\u0300-\u036f]/g, '');
  const found = plain.match(/\p{Lu}+(?!\p{Ll})|\p{Lu}?\p{Ll}+|\d+/gu) ?? [];
  return found.join(' ').toUpperCase();
}

/** Whether two serial numbers, however they were written, mean the same box. */
export function isSameSerialNumber(one = '', other = ''): boolean {
  return words(one) === words(other);
}
