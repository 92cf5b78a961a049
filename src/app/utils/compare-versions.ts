/** -1 when `a` is the older version. Parts without a number decide nothing. */
export function compareVersions(a: string, b: string): number {
  if (a === b) return 0;
  const [partsOfA, partsOfB] = [a.split('.'), b.split('.')];
  for (let i = 0; i < Math.min(partsOfA.length, partsOfB.length); i++) {
    const difference = parseInt(partsOfA[i]) - parseInt(partsOfB[i]);
    if (difference) return Math.sign(difference);
  }
  return Math.sign(partsOfA.length - partsOfB.length);
}
