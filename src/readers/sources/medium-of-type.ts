import type { SourceMedium } from '../../model/records/source-order';

const TABLES: ReadonlySet<string> = new Set([
  'data',
  'text/csv',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.ms-excel',
]);

/** The medium of an original, by its MIME type or the kind of its element; nothing when that is unknown. */
export function mediumOfType(type: string): SourceMedium | undefined {
  if (!type) return undefined;
  const [, part] = /^(image|audio|video)($|\/)/.exec(type) ?? [];
  if (part) return part as SourceMedium;
  if (TABLES.has(type)) return 'statistic';
  return type === 'link' ? 'website' : 'document';
}
