import { cutText } from '../../../base/text';
import { canonicalizeUrl } from '../../../base/web-address';
import { PUBLIC_MAP_LABELS } from '../../../content/texts/map-labels';
import { topicTagsForUrl } from '../../../model/public-map/topic-tags';
import type { SourceLink } from '../../../model/records/element-presentation';
import type { MapHandle } from '../../state/map-handle';
import { say } from '../say';
import { addMapNode, openCreatedNode } from './add-node';

export interface PinnedWebsite {
  url: string;
  title: string;
  description?: string;
  tags?: readonly string[];
  /** What the site offers to read. */
  parts?: readonly SourceLink[];
  image?: string;
}

/** An element's source takes so many characters. */
const LONGEST_SOURCE = 500;

/** Adds a web site as an element, or shows the one that stands for it already. */
export function pinWebsite(map: MapHandle, site: PinnedWebsite, introPriority = ''): void {
  const { url, title, description = '', tags, parts = [], image } = site;
  const address = canonicalizeUrl(url);
  const known = map
    .host()
    .getBoard()
    .nodes.find((node) => node.url && canonicalizeUrl(node.url) === address);
  map.store.setState({ toolPanel: null });
  const nodeId =
    known?.id ??
    addMapNode(map, 'link', {
      text: cutText(title, 120),
      body: description,
      tags: (tags ?? topicTagsForUrl(url, title, description)).join(', '),
      url,
      source: url.length > LONGEST_SOURCE ? new URL(url).origin : url,
      customElement: true,
      elementPresentation: {
        axis: 'vertical',
        steps: 4,
        surface: 'inner',
        motif: 'link',
        ...(parts.length > 0 && { sourceLine: parts }),
        ...(image && { previewImage: image }),
        ...(introPriority && { introPriority }),
      },
    });
  if (nodeId === undefined) return;
  openCreatedNode(map, nodeId);
  say(PUBLIC_MAP_LABELS.pinned);
}
