import { shareOrigin } from '../server/share-origin';

/** The address of a page of published contributions. */
export function atlasElementsUrl(cursor?: string): string {
  return `${shareOrigin()}/api/korvo/atlas-elements${cursor ? `?before=${encodeURIComponent(cursor)}` : ''}`;
}
