/** How the names of sample authors begin. */
export const SAMPLE_PREFIX = 'Beispiel · ';

/** Whether a name could be taken for that of a sample author, also with other dots, letters or spaces. */
export function looksLikeSample(name: string): boolean {
  const bare = name.normalize('NFKC').replace(/[\p{Cf}\s]/gu, '');
  return /^beispiel[·•‧∙⋅・.|:–—-]/i.test(bare);
}
