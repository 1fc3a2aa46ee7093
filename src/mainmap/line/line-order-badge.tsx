import { firstCharacter } from '../../base/text';
import { readLink } from '../../base/web-address';
import { PROJECT_PROFILES } from '../../content/projects/profiles';
import { SITE_ORIGIN } from '../../content/settings';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { WORDS } from '../../content/texts/words';
import { findBoard } from '../../model/board/board-path';
import { assetUrl } from '../../model/files/board-asset';
import { hasBoardAndAddress } from '../../model/map/map-line';
import { entryImage } from '../../model/public-map/entry-tree';
import { findPublicEntry } from '../../model/public-map/public-tree';
import { useLocale } from '../../shell/language/locale';
import { SafeLink } from '../../ui/links/safe-link';
import { keepClearOfNotices } from '../../ui/notices/notice-place';
import { ElementImage } from '../../ui/tiles/element-image';
import { openItem } from '../items/find-item';
import { itemSource } from '../items/item-source';
import type { MapItem } from '../items/map-item';
import { orderOfBoard } from '../items/node-item';
import { profileItem, publicElementItem } from '../items/system-items';
import { activateItem } from '../operations/places/activate-item';
import { closeLine } from '../operations/places/open-line';
import { ownerNode } from '../operations/places/orders';
import { openPanel } from '../operations/places/panels';
import { useMap, useMapState } from '../state/map-context';
import { derived } from '../state/selector';

/** Whether other elements lie in what an item stands for. */
const holdsOthers = ({ publicElement, node, board }: MapItem): boolean =>
  !!publicElement?.children?.length ||
  node?.kind === 'map' ||
  (!!node?.submapId && !!board && findBoard(board, node.submapId) !== undefined);

/** Where the open item belongs: itself if it holds others, else the public entry, the order or the person around it. */
const lineOwner = derived(
  (state, host) => [openItem(state, host), itemSource(state, host)],
  (item, source): MapItem | undefined => {
    if (!item) return undefined;
    if (holdsOthers(item) || item.system === 'profile') return item;
    const entry = findPublicEntry(source.publicPath.at(-1) ?? '');
    if (entry) return publicElementItem(entry);
    // What a search or a list has opened may lie on another board than the one on show.
    const order = orderOfBoard(source.root, (item.board ?? source.board).id);
    if (order) return order;
    const { profileName } = source.board.mainmap ?? {};
    return {
      ...profileItem(source, source.root),
      title: profileName || source.root.mainmap?.profileName || 'Me',
    };
  },
);

function pictureOf({ publicElement, node, board }: MapItem): string | undefined {
  if (publicElement) return entryImage(publicElement);
  const { cover, previewImage } = node?.elementPresentation ?? {};
  return assetUrl(cover?.assetId ?? node?.assetId ?? '', board) || previewImage;
}

/** Web sites open; the maker's own project pages show on the map. */
function linkOf({ publicElement, node }: MapItem): string | undefined {
  if (node && hasBoardAndAddress(node)) return undefined;
  const url = publicElement?.url ?? node?.url;
  const isProjectPage = PROJECT_PROFILES.some(({ slug }) => url?.replace(/[?#].*/, '') === `/projekte/${slug}`);
  return url && !isProjectPage && readLink(url, SITE_ORIGIN) ? url : undefined;
}

/** Below the line: to what the open item belongs. */
export function LineOrderBadge() {
  const map = useMap();
  const { p } = useLocale();
  const owner = useMapState(lineOwner);
  const isItself = useMapState((state, host) => openItem(state, host) === owner);
  const shown = useMapState(ownerNode);
  if (!owner) return null;

  const picture = pictureOf(owner);
  const link = linkOf(owner);
  const content = (
    <>
      {picture ? <ElementImage source={picture} /> : <b aria-hidden="true">{firstCharacter(owner.title)}</b>}
      <span dir="auto">{owner.title}</span>
    </>
  );
  if (link) {
    return (
      <SafeLink
        ref={keepClearOfNotices}
        className="vx-line-owner"
        href={link}
        aria-label={`${p(SEARCH_PANEL_TEXTS.open)} · ${owner.title}`}
      >
        {content}
      </SafeLink>
    );
  }
  const open = () => {
    if (owner.system === 'profile') openPanel(map, 'profile');
    else if (isItself || owner.publicElement || owner.node !== shown) activateItem(map, owner);
    else closeLine(map);
  };
  return (
    <button
      ref={keepClearOfNotices}
      type="button"
      className="vx-line-owner"
      data-vx-control
      aria-label={`${p(WORDS.folder)} · ${owner.title}`}
      onClick={open}
    >
      {content}
    </button>
  );
}
