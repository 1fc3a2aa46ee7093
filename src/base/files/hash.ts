/**
 * 32-bit FNV-1a over the UTF-16 units of a text: fast and stable, but not secure. To hash a text in parts, pass the
 * hash of the previous parts.
 */
export function fnv1a(text: string, before = 2166136261): number {
  let hash = before;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  return hash >>> 0;
}

export const hashFnv1a = (text: string): string => fnv1a(text).toString(36);
