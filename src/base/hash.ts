/** 32-bit FNV-1a over the UTF-16 units of a text: quick and always the same. For names, never for secrets. */
export function fnv1a(text: string): number {
  let hash = 2166136261;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), 16777619);
  return hash >>> 0;
}

export const hashFnv1a = (text: string): string => fnv1a(text).toString(36);
