/** Whether two pieces of plain data are equal. The order of members doesn't matter. */
export function sameJson(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (typeof one !== 'object' || typeof other !== 'object' || one === null || other === null) return false;
  if (Array.isArray(one) !== Array.isArray(other)) return false;
  const names = Object.keys(one) as (keyof object)[];
  return (
    names.length === Object.keys(other).length &&
    names.every((name) => Object.hasOwn(other, name) && sameJson(one[name], other[name]))
  );
}

/** Returns the former value if the new one is equal, so that identity tells what has changed. */
export function reuseIfEqual<T>(former: T | undefined, next: T): T {
  return former !== undefined && sameJson(former, next) ? former : next;
}
