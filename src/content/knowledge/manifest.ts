import type { KnowledgeEntry } from './entry';
import { HISTORY_ENTRIES } from './history';
import { LAW_ENTRIES } from './law';
import { PROVIDER_ENTRIES } from './providers';

/** All packaged knowledge entries. */
export const KNOWLEDGE_MANIFEST: readonly KnowledgeEntry[] = [...PROVIDER_ENTRIES, ...HISTORY_ENTRIES, ...LAW_ENTRIES];
