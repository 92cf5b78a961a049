/** Words that the box uses as values. Each stands under its own name, in the order given. */
/* @__NO_SIDE_EFFECTS__ */
export function words<const T extends string>(...names: T[]): { readonly [N in T]: N } {
  return Object.fromEntries(names.map((name) => [name, name])) as { [N in T]: N };
}
