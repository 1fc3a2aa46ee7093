import { refuse } from '../../../src/base/refuse';
import { queryWords } from '../../../src/base/search-text';
import { cutText } from '../../../src/base/text';
import { readJson } from '../bodies';
import type { Call } from '../rows';
import { searchPosts } from './posts';
import { searchProfiles } from './profiles';

const LONGEST_QUERY = 200;

/** People, then posts, in which every word of the query occurs. */
export async function search({ request, account }: Call): Promise<Response> {
  const { query } = await readJson(request);
  if (typeof query !== 'string') return refuse('invalid');
  const words = queryWords(cutText(query, LONGEST_QUERY));
  const results = words.length > 0 ? [...searchProfiles(words, account), ...searchPosts(words, account)] : [];
  return Response.json({ results });
}
