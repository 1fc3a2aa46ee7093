import { type CSSProperties, useEffect, useEffectEvent, useId, useRef, useState } from 'react';
import { clamp } from '../../../base/clamp';
import { luminance } from '../../../base/colours';
import { fillText } from '../../../base/text';
import { countedElements } from '../../../content/texts/kinds/counted-elements';
import { OPEN_AS_MAP } from '../../../content/texts/open-map-labels';
import { shownTitle, translatedTitle } from '../../../model/board/shown-title';
import { findLibraryPacket } from '../../../model/catalogue/library';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import { chosenFolderColour, folderColour, workPaper } from '../../../model/collection/folder-colour';
import { findElement } from '../../../model/edit/element-index';
import { boardBehind } from '../../../model/edit/naming';
import { lastingKey } from '../../../model/element/kept-refs';
import { folderMembers, folderPoints, isFolder, isOrderFolder } from '../../../model/order-table/folders';
import { buildOrderRows } from '../../../model/order-table/order-rows';
import { type ElementKey, type ElementRef, elementKey, parseElementKey } from '../../../model/records/element-ref';
import { contentsOfOrders } from '../../../model/removing/removed-orders';
import { useLocale } from '../../../shell/language/locale';
import { prefersReducedMotion } from '../../../ui/media-query';
import { focusThrough } from '../../../ui/overlay/focus-through';
import { InsideOverlay, useOverlay } from '../../../ui/overlay/use-overlay';
import { Empty } from '../../../ui/pieces/empty';
import { ElementPeek } from '../shared/element-peek';
import { FolderNameForm } from '../shared/folder-name-form';
import { neighbourOf } from '../shared/neighbour-of';
import type { OnTableProps } from '../shared/table-props';
import { ORDER_TABLE_LABELS } from '../shared/table-texts';
import { FolderCentre } from './folder-centre';
import { FolderElement } from './folder-element';
import { FolderFoot } from './folder-foot';
import { readFolderLevel } from './folder-levels';
import { FolderFlow, FolderRings } from './folder-map';
import { MemberMenu } from './member-menu';
import { MemberTile } from './member-tile';
import type { MapPoint } from './ring-layout';
import './unfold.css';
import { useValidStack } from '../../../ui/overlay/use-valid-stack';
import { useElementState } from '../../../ui/use-element-state';
import { EMPTY_FOLDER_TEXT, FOLDER_UNFOLD_LABELS as LABELS, ON_MAP_TEXT } from './unfold-texts';
import { useFolderChanges } from './use-folder-changes';
import { useMemberGestures } from './use-member-gestures';
import { wayInto } from './way-into';

interface FolderUnfoldProps extends OnTableProps {
  folder: ElementRef;
  /** The position on the table where it was opened, as shares. */
  origin?: { x: number; y: number };
  /** Arranges the members in rows instead of around that position. */
  unfoldBelow?: boolean;
  onClose(): void;
}

const MIDDLE = { x: 0.5, y: 0.5 };
/** The duration in milliseconds for closing the folder of a packet. */
const FOLDING = 155;

/** An open folder on its table. With `preview` it only shows where a drop would go. */
export function FolderUnfold(props: FolderUnfoldProps) {
  const { root, work, folder, origin = MIDDLE, unfoldBelow = false, preview, onOpen, onClose } = props;
  const { p, locale } = useLocale();
  const view = useRef<HTMLElement>(null);

  const table = buildOrderRows(root, folder);
  const itemOf = (ref: ElementRef) => table.rows.get(elementKey(ref))?.item;
  const { levels, open, close } = useValidStack(
    root,
    `folder:${root.id}:${work ? lastingKey(root, work) : ''}:${lastingKey(root, folder)}`,
    !preview,
    (value) => readFolderLevel(value, (ref) => itemOf(ref) !== undefined),
  );
  const top = levels.at(-1);
  const opened = [folder, ...levels.flatMap((level) => (level.kind === 'folder' ? level.ref : []))];
  const current = opened.at(-1)!;
  const key = elementKey(current);
  const item = itemOf(current)!;
  const members = folderMembers(root, work, current, table);
  const workItem = work ? buildOrderRows(root, work).rows.get(elementKey(work))?.item : undefined;
  const isPacket = findLibraryPacket(workItem?.sourceId ?? '') !== undefined;
  const changes = useFolderChanges(props, current);
  // What was filed on its map isn't in the folder.
  const entry = preview ? undefined : findElement(root, current);
  const mapBehind = entry && boardBehind(entry);
  const filedCount = mapBehind === undefined ? 0 : contentsOfOrders(root, [current]).length;

  const [peek, setPeek] = useElementState<{ key: ElementKey; style: CSSProperties } | undefined>(root, undefined);
  const peeked = members.find((member) => member.key === peek?.key);
  const [isFolding, setIsFolding] = useState(false);
  const chosen = top?.kind === 'options' ? itemOf(top.ref) : undefined;
  const isAsking = chosen !== undefined || top?.kind === 'rename';

  const leave = () => {
    setIsFolding(false);
    if (!close()) onClose();
  };
  const closeTop = () => {
    if (peeked) setPeek(undefined);
    else if (isPacket && !isAsking && !prefersReducedMotion()) setIsFolding(true);
    else leave();
  };
  const folded = useEffectEvent(leave);
  useEffect(() => {
    if (!isFolding) return;
    const timer = setTimeout(() => folded(), FOLDING);
    return () => clearTimeout(timer);
  }, [isFolding]);
  const layer = useOverlay({
    open: !preview,
    onClose: closeTop,
    source: `korvo:order-folder:${useId()}`,
    history: false,
    surface: view,
  });

  const enter = (member: ElementTreeItem) => {
    setPeek(undefined);
    const way = wayInto(root, work, member);
    if (way === 'element') onOpen(member.ref);
    else if (way !== 'folder') props.onOpenMap(way.map);
    else if (!opened.some((ref) => elementKey(ref) === member.key)) open({ kind: 'folder', ref: member.ref });
  };
  const memberOf = ({ dataset }: HTMLElement) => members.find((member) => member.key === dataset.orderTile)!;
  const gestures = useMemberGestures({
    ...{ view, isPacket, folder: key },
    enabled: !preview && !isAsking && !isFolding,
    onTap(tile, side) {
      const member = memberOf(tile);
      if (side === 'below' || (isPacket && !isFolder(root, member))) enter(member);
      else setPeek(member === peeked ? undefined : { key: member.key, style: middleOf(tile) });
    },
    onHold(tile) {
      setPeek(undefined);
      // The menu returns the focus to the element that had it.
      tile.focus({ preventScroll: true });
      open({ kind: 'options', ref: memberOf(tile).ref });
    },
    onPinch: closeTop,
  });

  const tileOf = (ref: ElementRef) => {
    const tiles = [...view.current!.querySelectorAll<HTMLElement>('[data-order-tile]')];
    return tiles.find(({ dataset }) => dataset.orderTile === elementKey(ref));
  };
  const focus = (ref?: ElementRef) => {
    const tile = ref && tileOf(ref);
    const target = tile ?? view.current!.querySelector<HTMLElement>('[data-autofocus]');
    if (target) focusThrough(view.current, target);
  };
  const shown = useRef(key);
  // After a step back, the tile of the folder that one has left.
  const focusAfter = useEffectEvent((left: ElementKey) => focus(parseElementKey(left)));
  useEffect(() => {
    if (shown.current !== key) focusAfter(shown.current);
    shown.current = key;
  }, [key]);

  const draw = (member: ElementTreeItem, point?: MapPoint) => (
    <MemberTile
      key={member.key}
      {...{ root, member, work, workItem, hold: gestures.hold }}
      {...point}
      isOpen={member === chosen}
    />
  );
  const mapText = filedCount > 0 && fillText(p(ON_MAP_TEXT), { elements: countedElements(filedCount, locale) });
  const mapButton = mapBehind !== undefined && (
    <button type="button" className="k-button quiet" onClick={() => props.onOpenMap(mapBehind)}>
      {p(OPEN_AS_MAP)}
    </button>
  );
  const extra = (
    <>
      {peeked && (
        <ElementPeek
          key={peeked.key}
          item={peeked}
          members={isFolder(root, peeked) ? folderMembers(root, work, peeked.ref) : undefined}
          work={workItem}
          style={peek!.style}
          onOpen={enter}
          onClose={() => setPeek(undefined)}
        />
      )}
      {members.length === 0 && !preview && (
        <Empty motif="folder">
          {mapText || p(EMPTY_FOLDER_TEXT)}
          {mapButton}
        </Empty>
      )}
      {members.length > 0 && unfoldBelow && mapText && (
        <div className="on-map">
          {mapText}
          {mapButton}
        </div>
      )}
    </>
  );
  const title = shownTitle(item.title, locale);
  const back = `${p(LABELS.back)} · ${title}`;
  const canBeRenamed = item.isCategory || isOrderFolder(root, current);
  return (
    <section
      ref={view}
      className="k-unfold"
      aria-label={title}
      inert={preview}
      onKeyDown={gestures.onKeyDown}
      {...folderPaper(item, workItem, isPacket, origin)}
      data-order-unfold-root
      data-folding={isFolding || undefined}
    >
      {unfoldBelow ? (
        <FolderFlow key={key} caption={p(LABELS.order)} members={members} extra={extra}>
          {draw}
        </FolderFlow>
      ) : (
        <FolderRings
          key={key}
          members={members}
          points={folderPoints(root, work, current)}
          origin={{ x: clamp(origin.x, 0.08, 0.92) * 100, y: clamp(origin.y, 0.08, 0.92) * 100 }}
          lines={isPacket}
          centre={
            <FolderCentre
              {...{ item, members, back }}
              color={folderColour(item, workItem)}
              onClose={isPacket ? undefined : closeTop}
            />
          }
          extra={extra}
        >
          {draw}
        </FolderRings>
      )}
      {changes.hasFailed && (
        <p className="message" role="alert">
          {p(LABELS.failure)}
        </p>
      )}
      {!preview && (
        <FolderElement item={item} isOnlyFolder={isOrderFolder(root, current)} onOpen={() => onOpen(current)} />
      )}
      <FolderFoot
        path={[
          workItem?.title ?? p(ORDER_TABLE_LABELS.title),
          ...opened.map((ref) => shownTitle(itemOf(ref)!.title, locale)),
        ]}
        back={unfoldBelow ? back : p(LABELS.back)}
        isFirst={unfoldBelow}
        onBack={closeTop}
        onRename={canBeRenamed ? () => open({ kind: 'rename' }, isAsking) : undefined}
      />
      <InsideOverlay layer={layer}>
        <MemberMenu
          item={chosen}
          anchor={() => tileOf(chosen!.ref) ?? null}
          onClose={close}
          onTakeOut={(mode) => {
            const next = neighbourOf(members, chosen!);
            changes.takeOut(chosen!, mode, () => focus(chosen!.ref));
            focus(next?.ref);
          }}
        />
        {top?.kind === 'rename' && (
          <FolderNameForm
            label={p(LABELS.rename)}
            name={translatedTitle(item.title, locale)}
            folder={lastingKey(root, current)}
            onClose={close}
            onSave={(title) => {
              const isRenamed = changes.rename(title);
              if (isRenamed) close();
              return isRenamed;
            }}
          />
        )}
      </InsideOverlay>
    </section>
  );
}

/**
 * The colour of the open folder; a packet's folders have that of its table. One that nobody has chosen gets as dark as the
 * page around it.
 */
function folderPaper(
  folder: ElementTreeItem,
  work: ElementTreeItem | undefined,
  isPacket: boolean,
  { x, y }: { x: number; y: number },
) {
  const chosen = (work && isPacket && workPaper(work)) || chosenFolderColour(folder, work);
  const style = { '--folder': chosen ?? folderColour(folder, work), '--x': x, '--y': y } as CSSProperties;
  if (!chosen) return { style };
  return {
    style,
    'data-plane': 'order',
    'data-chosen': true,
    'data-tone': luminance(chosen) < 0.179 ? 'dark' : 'light',
  };
}

/** The centre of a tile's picture on the map. */
function middleOf(tile: HTMLElement): CSSProperties {
  const face = tile.querySelector('.face')!.getBoundingClientRect();
  const map = tile.closest('[data-folder-map]')!.getBoundingClientRect();
  return { left: (face.left + face.right) / 2 - map.left, top: (face.top + face.bottom) / 2 - map.top };
}
