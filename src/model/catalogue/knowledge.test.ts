import { describe, expect, test } from 'vitest';
import { isIsoDateOrEmpty } from '../../base/dates';
import { LOCALES } from '../../base/languages';
import type { KnowledgeEntry } from '../../content/knowledge/entry';
import { KNOWLEDGE_MANIFEST } from '../../content/knowledge/manifest';
import { validateRelationBalance } from '../records/element-relation';
import { validateAtlasUrl } from './atlas-entry';
import {
  knowledgeEntriesById,
  knowledgeEntriesByLegacyId,
  knowledgeEntriesByUrl,
  knowledgeEntryTitle,
} from './knowledge';

const byId = knowledgeEntriesById();

describe('knowledge entries', () => {
  test('every entry can be installed with all its references', () => {
    expect(byId.size).toBe(KNOWLEDGE_MANIFEST.length);
    for (const entry of KNOWLEDGE_MANIFEST) {
      const { id, origin, children = [], url, date, effect } = entry;
      for (const name of [...children, ...(origin ? [origin] : [])])
        expect(byId.has(name), `${id}: ${name}`).toBe(true);
      for (const locale of LOCALES) expect(knowledgeEntryTitle(entry, locale).length, id).toBeLessThanOrEqual(120);
      if (url) expect(validateAtlasUrl(url), id).toBe(url);
      expect(isIsoDateOrEmpty(date), id).toBe(true);
      if (effect) expect(balanceOf(entry), id).toEqual(effect.observation);
    }
  });

  /** The observation is stored in the relation to the child that proves it. */
  function balanceOf({ children, effect }: KnowledgeEntry) {
    if (!effect || !children?.includes(effect.source)) return undefined;
    const source = byId.get(effect.source)?.url;
    return validateRelationBalance({ type: 'evidence', origin: 'source', confirmed: true, source }, effect.observation);
  }

  test('is found by address and by its older id', () => {
    const withUrl = KNOWLEDGE_MANIFEST.filter(({ url }) => url);
    expect(knowledgeEntriesByUrl().size).toBe(withUrl.length);
    expect(knowledgeEntriesByLegacyId().get('recht-bgb-433')?.id).toBe('bgb-433');
    expect(byId.get('wall-opened')?.children).toContain('wall-photo');
    for (const area of ['civil', 'criminal', 'public-law']) expect(byId.get(area)?.kind).toBe('domain');
  });
});
