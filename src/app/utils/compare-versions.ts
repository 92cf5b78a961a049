/** -1 if `a` is the older version. Parts that aren't numbers are ignored. */
export function compareVersions(a: string, b: string): number {
  if (a === b) return 0;
  const [partsOfA, partsOfB] = [a.split('.'), b.split('.')];
  for (let i = 0; i < Math.min(partsOfA.length, partsOfB.length); i++) {
    const difference = parseInt(partsOfA[i]) - parseInt(partsOfB[i]);
    if (difference) return Math.sign(difference);
  }
  return Math.sign(partsOfA.length - partsOfB.length);
}
