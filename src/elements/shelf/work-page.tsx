import { type CSSProperties, type ReactNode, useEffect, useRef } from 'react';
import { isDarkPaper } from '../../base/colours';
import { ICON_PICKER_IMAGES } from '../../content/looks/icon-picker-images';
import { SHELF_LABELS } from '../../content/texts/shelf-labels';
import { WORDS } from '../../content/texts/words';
import { shownTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import { JUVRA_ENTRY_ID } from '../../model/catalogue/juvra';
import { packetWallpaper, referenceLineKind } from '../../model/collection/element-art';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { workPaper } from '../../model/collection/folder-colour';
import { rowPicture } from '../../model/collection/shelf-rows';
import { groupWorkItems, type ShelfGroup } from '../../model/collection/work-groups';
import { ownNotes, ownTextBelowName } from '../../model/element/text/element-text';
import { DRAWN_KINDS } from '../../opened';
import { resolveAssetUrl } from '../../shell/files/assets';
import { juvraLineUrl } from '../../shell/juvra-line-url';
import { useLocale } from '../../shell/language/locale';
import { elementMarks } from '../../ui/element-marks';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import { TileArt } from '../../ui/tiles/tile-art';
import { ItemTile } from '../reader/item-tile';
import { WorkShelf } from '../reader/work-shelf';
import type { BindRemoval } from '../screen-props';
import { useShelfGestures } from './use-shelf-gestures';

interface WorkPageProps {
  root: BoardDocument;
  work: ElementTreeItem;
  contents: readonly ElementTreeItem[];
  bindings: BindRemoval;
  preview: boolean;
  /** False while something lies above it. */
  isActive: boolean;
  /** A reference line covers this page alone. */
  isBehindLine: boolean;
  onOpen(item: ElementTreeItem, peers: readonly ElementTreeItem[]): void;
  onOpenGroup(group: ShelfGroup): void;
  onStep(axis: 'X' | 'Y', step: 1 | -1): void;
  onReturn(): void;
  /** What is known about it: when it takes place, what it costs. */
  facts: ReactNode;
  /** The button to edit it, or to remove what was installed. */
  action: ReactNode;
}

/** One work by itself: its picture on its own colour, and its folders below. */
export function WorkPage(props: WorkPageProps) {
  const { root, work, contents, bindings, preview, isActive, isBehindLine, onOpen, onOpenGroup, onStep } = props;
  const { onReturn, facts, action } = props;
  const { t, p, locale } = useLocale();
  const surface = useRef<HTMLElement>(null);
  const open = () => onOpen(work, [work]);
  const openLine = () => {
    // The line folds back onto the picture of the focused tile.
    surface.current!.querySelector<HTMLElement>('.work')!.focus({ preventScroll: true });
    open();
  };
  useShelfGestures(surface, isActive, { onStep, onOpen: open });

  // The focused row disappears with the overview, so the work takes over the focus.
  useEffect(() => {
    const focused = document.activeElement;
    const cameFromPage = focused === document.body || focused?.closest('.korvo-map-page');
    if (!preview && cameFromPage) surface.current!.querySelector<HTMLElement>('.work')!.focus({ preventScroll: true });
  }, [preview]);

  const title = shownTitle(work.title, locale);
  // Only its contents draw ticks and columns.
  const text = DRAWN_KINDS.has(work.node.kind)
    ? ownNotes(work.node)
    : ownTextBelowName(work.node, locale).trim() || work.quote;
  // The shelf shows folders only.
  const groups = groupWorkItems(work, contents, locale);
  const parts =
    contents.length > 0 && groups.every((group) => !group.title) ? groups.flatMap(({ items }) => items) : [];
  const mapColor = workPaper(work);
  const picture = rowPicture({ item: work, contents, members: contents }, ICON_PICKER_IMAGES);
  const wallpaper = packetWallpaper(work);
  const line = work.sourceId ? referenceLineKind(work.sourceId) : undefined;
  const packetLine = line === 'tutorial' ? undefined : line;
  const isJuvra = work.sourceId === JUVRA_ENTRY_ID;
  return (
    <section
      ref={surface}
      className="pes-work"
      aria-label={title}
      inert={isBehindLine}
      data-personal-work-map
      data-selected-element={work.key}
      data-kfw-no-gesture
      data-plane={mapColor && 'elements'}
      data-paper={mapColor && 'own'}
      data-tone={mapColor && (isDarkPaper(mapColor) ? 'dark' : 'light')}
      style={
        {
          ...(mapColor && { '--paper': mapColor, background: mapColor }),
          ...(wallpaper && { backgroundImage: `url(${JSON.stringify(resolveAssetUrl(wallpaper))})` }),
        } as CSSProperties
      }
    >
      <header className="k-beside-clock" data-juvra-element-header={isJuvra || undefined}>
        <button type="button" className="k-button" onClick={onReturn}>
          <Icon name="return" />
          {t('back')}
        </button>
        {isJuvra && (
          <>
            <h2 className="k-hidden">Juvra</h2>
            <SafeLink className="k-button quiet" href={juvraLineUrl()} inPlace>
              {p(SHELF_LABELS.openLine)}
            </SafeLink>
          </>
        )}
      </header>
      <button
        type="button"
        className="work"
        disabled={preview}
        data-personal-work-button
        data-personal-tile={work.key}
        {...elementMarks(work.ref)}
        {...bindings(work)}
        onClick={open}
      >
        <TileArt
          plane="elements"
          className="pes-art"
          name={work.isCategory ? 'folder' : work.kind}
          source={picture}
          data-reference-face={line}
        />
        <h1 dir="auto">{title}</h1>
      </button>
      <div className="about">
        {facts}
        {text && text !== title && (
          <p className="k-read" dir="auto">
            {text}
          </p>
        )}
      </div>
      {!isJuvra && (
        <div className="k-do">
          <button type="button" className="k-button main" data-personal-line-entry={packetLine} onClick={openLine}>
            {p(packetLine ? SHELF_LABELS.openLine : WORDS.open)}
          </button>
          {action}
        </div>
      )}
      <WorkShelf root={root} work={work} items={contents} onOpen={onOpen} onOpenGroup={onOpenGroup} preview={preview} />
      {parts.length > 0 && (
        <nav className="pws-strip" aria-label={p(SHELF_LABELS.more)} data-personal-work-shelf="parts">
          {parts.map((part) => (
            <ItemTile key={part.key} item={part} disabled={preview} onClick={() => onOpen(part, parts)} />
          ))}
        </nav>
      )}
    </section>
  );
}
