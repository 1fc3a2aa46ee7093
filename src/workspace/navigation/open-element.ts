import { dateOfNode } from '../../base/dates';
import type { Locale } from '../../base/languages';
import type { Plane } from '../../content/vocabulary/planes';
import type { BoardDocument } from '../../model/board/types';
import { OWN_SITE_ENTRY } from '../../model/catalogue/own-site';
import { expandPacket } from '../../model/catalogue-import/packets';
import { describeElement } from '../../model/edit/describe-element';
import { canonicalLineUrl } from '../../model/lines/line-in-order';
import { hasBoardAndAddress } from '../../model/map/map-line';
import { type OpenTarget, resolveOpenTarget } from '../../model/pages/open-target';
import type { ViewKey } from '../../model/pages/view-keys';
import type { ElementRef } from '../../model/records/element-ref';
import { sourceOrderChain } from '../../model/sources/source-orders';
import { loadableUrl } from '../../shell/files/assets';
import { checkExternalUrl } from '../../shell/native/device';
import { changeProject, noStep } from '../../ui/change-project';
import { openWebsite } from '../../ui/links/open-website';
import { flushPendingChanges } from '../../ui/pending-changes';
import type { ProjectAccess } from '../../ui/project-access';
import type { WorkspaceActions, WorkspaceLayer } from '../page-props';

/** Where an element opens: on a page, in a layer, as a web site, as the product's front page, or in its panel. */
export type Opening =
  | { in: 'gate' }
  | { in: 'page'; view: ViewKey }
  | { in: 'layer'; layer: WorkspaceLayer }
  | { in: 'browser'; url: string }
  /** The page of a published line, in place of the app. */
  | { in: 'line'; url: string }
  | { in: 'panel' };

const PAGES: Readonly<Partial<Record<OpenTarget['kind'], ViewKey>>> = {
  'bib-packet': 'work-table',
  suborder: 'order',
  'functional-map': 'order',
};

const IN_PANEL: Opening = { in: 'panel' };

/** Files on the web that the app can show itself. */
const FILE_ADDRESS = /\.(pdf|mp4|webm|mp3|ogg|wav|jpe?g|webp|png)($|[?#])/i;

/** Returns nothing when the element is gone. */
export function openingOf(root: BoardDocument, ref: ElementRef): Opening | undefined {
  const target = resolveOpenTarget(root, ref);
  if (!target) return undefined;
  // The panel offers both.
  if (target.kind === 'suborder' && hasBoardAndAddress(target.item.node)) return IN_PANEL;
  const line = canonicalLineUrl(target.item.node.url);
  if (line) return { in: 'line', url: line };
  if (sourceOrderChain(root, ref)) return { in: 'layer', layer: { kind: 'tool', name: 'sources', source: ref } };
  if (target.kind === 'desk-folder') return { in: 'layer', layer: { kind: 'desk', scope: target.mapRef } };
  const view = PAGES[target.kind];
  if (view) return { in: 'page', view };

  const { node } = target.item;
  const { assetId, url } = node;
  const { kind, sourceRef } = describeElement(root, ref).standard;
  // A note or an appointment to which the person has added an address opens itself, and leads there.
  const saysMore = node.kind === 'note' && (node.body !== '' || dateOfNode(node) !== '');
  const isLink = target.kind !== 'product' && kind === 'link' && !saysMore;
  const isWebsite = isLink && !sourceRef && !assetId && !FILE_ADDRESS.test(url);
  const website = isWebsite ? checkExternalUrl(url) : undefined;
  if (!website) return IN_PANEL;
  return website === OWN_SITE_ENTRY.url ? { in: 'gate' } : { in: 'browser', url: website };
}

interface Ways extends ProjectAccess, Pick<WorkspaceActions, 'goToView' | 'openWorkspaceLayer' | 'openEntryGate'> {
  locale: Locale;
  plane: Plane;
}

export async function openElement(ref: ElementRef, ways: Ways): Promise<void> {
  const opening = openingOf(ways.getRoot(), ref);
  if (!opening) return;
  if (opening.in === 'line') {
    await leaveForLine(opening.url, ways);
    return;
  }
  if (opening.in === 'gate') {
    ways.openEntryGate();
    return;
  }
  if (opening.in === 'layer') {
    ways.openWorkspaceLayer(opening.layer);
    return;
  }
  if (opening.in === 'page') {
    // A packet is placed on its table with its contents.
    if (opening.view === 'work-table') {
      changeProject(ways, (root) => expandPacket(root, ref, ways.locale), { undoKey: noStep(ref) });
    }
    ways.goToView(opening.view, ref);
    return;
  }
  if (opening.in === 'browser' && (await openWebsite(opening.url, { sourceId: ref.nodeId }))) return;
  ways.openWorkspaceLayer({ kind: 'element', ref });
}

/** Nothing may be lost with the app. When saving fails it stays, and the studio has said why. */
async function leaveForLine(url: string, { getRoot, onDocumentChange, plane }: Ways): Promise<void> {
  flushPendingChanges();
  const isSaved = await onDocumentChange(getRoot(), 'immediate').then(
    () => true,
    () => false,
  );
  if (!isSaved) return;
  const address = new URL(url);
  if (plane === 'order') address.searchParams.set('from', 'order');
  location.assign(loadableUrl(address.href));
}
