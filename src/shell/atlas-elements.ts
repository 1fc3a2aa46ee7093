import { shareOrigin } from './server';

/** Where the published contributions are read, one page after the other. */
export function atlasElementsUrl(cursor?: string): string {
  return `${shareOrigin()}/api/korvo/atlas-elements${cursor ? `?before=${encodeURIComponent(cursor)}` : ''}`;
}
