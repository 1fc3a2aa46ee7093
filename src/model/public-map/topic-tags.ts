import { foldText } from '../../base/text';
import { isOnSite, readAddress } from '../../base/web-address';
import { CATALOGUE_TOPIC_TAGS } from '../../content/catalogue/catalogue-vocabulary';
import { WEBSITES } from '../../content/websites/websites';

const MOST_TOPICS = 6;

/** Suggests topics for a web page: those of its site if the catalogue contains it, else topics that match its words. */
export function topicTagsForUrl(address: string, title = '', description = ''): string[] {
  const url = readAddress(address, 'link');
  if (!url) return [];
  const site = WEBSITES.find((known) => isOnSite(url, known.url));
  if (site) return [...site.tags];
  // Only a to z and digits count as letters here, so "ß" separates words.
  const words = new Set(foldText(`${title} ${description}`.replaceAll('ß', ' ')).split(/[^a-z\d]+/));
  return CATALOGUE_TOPIC_TAGS.filter(({ keywords }) => keywords.some((keyword) => words.has(keyword)))
    .map(({ id }) => id)
    .slice(0, MOST_TOPICS);
}
