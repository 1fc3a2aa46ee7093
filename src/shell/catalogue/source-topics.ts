import { isPlainObject } from '../../base/json';
import { cutText } from '../../base/text';
import { readStoredJson, writeStoredJson } from '../stored';

const STORE_KEY = 'korvo_source_topics_v1';
const MOST_SITES = 200;
const MOST_TOPICS = 20;

/** The topics that the person last assigned to pages of this web site. */
export function readSourceTopics(url: string): string[] | undefined {
  const topics = readSites().get(hostOf(url));
  return Array.isArray(topics) ? topics.filter((topic) => typeof topic === 'string').slice(0, MOST_TOPICS) : undefined;
}

/** Stores the topics of a web site, and removes the oldest entries. */
export function saveSourceTopics(url: string, tags: readonly string[]): void {
  const host = hostOf(url);
  if (!host) return;
  const sites = new Map([...readSites()].slice(1 - MOST_SITES));
  const topics = tags.map((tag) => cutText(tag.trim(), 80)).filter(Boolean);
  sites.set(host, topics.slice(0, MOST_TOPICS));
  writeStoredJson(STORE_KEY, Object.fromEntries(sites));
}

function readSites(): Map<string, unknown> {
  const stored = readStoredJson<unknown>(STORE_KEY, {});
  return new Map(isPlainObject(stored) ? Object.entries(stored) : []);
}

function hostOf(url: string): string {
  try {
    return new URL(url).hostname;
  } catch {
    return '';
  }
}
