import { type KeyboardEvent, useLayoutEffect, useRef } from 'react';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { shownTitle } from '../../model/board/shown-title';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { lastingKey } from '../../model/element/kept-refs';
import { type ElementKey, type ElementRef, elementKey, parseElementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { IconButton } from '../../ui/icons/icon';
import { InsideOverlay, useOverlay } from '../../ui/overlay/use-overlay';
import { useSpokenSteps } from '../../ui/pieces/spoken-status';
import { useElementState } from '../../ui/use-element-state';
import { FolderUnfold } from './folder/folder-unfold';
import { wayInto } from './folder/way-into';
import { OrderLibrary } from './library/order-library';
import { useLibraryFocus } from './library/use-library-focus';
import { ElementPeek } from './shared/element-peek';
import { FolderNameForm } from './shared/folder-name-form';
import './order-table.css';
import type { TableDrop } from './gestures/table-drop';
import { tablePointFromClient } from './gestures/table-point';
import { createTableScreen, type TableScreen } from './gestures/table-screen';
import { useKeyMoves } from './gestures/use-key-moves';
import { useTableGesture } from './gestures/use-table-gesture';
import { PageDots } from './page-dots';
import { neighbourOf } from './shared/neighbour-of';
import type { OrderTableProps } from './shared/table-props';
import { CONNECT_TEXT, ORDER_TABLE_LABELS as LABELS } from './shared/table-texts';
import { EmptyTable, OptionsMenu, TableFoot, TilePicker } from './table-menus';
import { tablePaper } from './table-paper';
import { TableSurface } from './table-surface';
import { tableViewOf } from './table-view';
import { TileMenus } from './tile-menus';
import { useLastPage } from './use-last-page';
import { useReferenceFolders } from './use-reference-folders';
import { useTableChanges } from './use-table-changes';
import { useTableOverlays } from './use-table-overlays';
import { useTileFocus } from './use-tile-focus';

/** A table on which the person arranges elements. There is a main table, and one per work. */
export function OrderTable(props: OrderTableProps) {
  // The key resets all state when another table is shown.
  return <Table key={props.workRef ? lastingKey(props.root, props.workRef) : ''} {...props} />;
}

/** Overlays that cover the table and make its tiles inert. */
const COVERS: ReadonlySet<string | undefined> = new Set([
  'folder',
  'folder-draft',
  'folder-picker',
  'connections',
  'placement',
]);

function Table(props: OrderTableProps) {
  const { workRef: ownRef = null, initialRef = null, onImportFiles, onEditSources, onLevel, onReturn, ...page } = props;
  const { root, preview, onOpen } = page;
  const { p, locale } = useLocale();
  const region = useRef<HTMLElement>(null);
  const dragImage = useRef<HTMLDivElement>(null);
  const options = useRef<HTMLButtonElement>(null);
  const spotMark = useRef<HTMLElement>(null);
  const screen = useRef<TableScreen>(null);
  useLayoutEffect(() => {
    screen.current = createTableScreen(region.current!);
  }, []);

  const view = tableViewOf(root, initialRef, ownRef);
  const { board, folders, work, isPacket } = view;
  const { nodes } = board;
  const title = work && shownTitle(work.title, locale);
  const workKey = ownRef ? elementKey(ownRef) : '';
  useReferenceFolders(page, isPacket ? workKey : undefined);
  const [unfolded, setUnfolded] = useElementState<ElementKey | null>(root, null);
  /** The folder that has opened below a dragged tile, unless another window has removed it since. */
  const below = unfolded !== null && view.isFolder(unfolded) ? unfolded : null;
  const { active, open, openAlone, close, layer } = useTableOverlays({
    root,
    work: ownRef,
    board,
    isFolder: view.isFolder,
    preview,
    isCovered: below !== null,
  });
  const onTable = { ...page, work: ownRef };
  const changes = useTableChanges(onTable);

  const [peeked, setPeeked] = useElementState<ElementKey | undefined>(root, undefined);
  /** The first of two tiles to connect. */
  const [chosen, setChosen] = useElementState<ElementKey | null>(root, null);
  const isConnecting = active?.kind === 'connect';
  if (!isConnecting && chosen !== null) setChosen(null);
  const hidePeek = () => {
    setPeeked(undefined);
    return true;
  };
  useOverlay({ open: peeked !== undefined, onClose: hidePeek, inPage: true });

  const initialKey = initialRef ? elementKey(initialRef) : undefined;
  const lastPage = useLastPage({
    region,
    table: `${root.id}:${ownRef ? lastingKey(root, ownRef) : ''}`,
    preview,
    hasAim: initialKey !== undefined,
  });
  const { lastTile, focusTile, showTile } = useTileFocus({
    screen,
    initialKey,
    openFolder: active?.kind === 'folder' ? elementKey(active.ref) : undefined,
    preview,
  });

  const spot = active && 'point' in active ? active.point : undefined;
  const folderAt = (ref: ElementRef, unfold = false) =>
    ({ kind: 'folder', ref, unfold, ...(spot && { origin: spot }) }) as const;
  const openItem = (item: ElementTreeItem) => {
    hidePeek();
    const way = wayInto(root, ownRef, item);
    if (way === 'element') onOpen(item.ref);
    else if (way === 'folder') open(folderAt(item.ref, !isPacket));
    else page.onOpenMap(way.map);
  };
  const openTile = (key: ElementKey) => openItem(nodes.get(key)!.item);
  const openMenu = (key: ElementKey) => {
    hidePeek();
    focusTile(key);
    open({ kind: 'placement', ref: parseElementKey(key) });
  };

  const inlet = active?.kind === 'inlet' ? active.inlet : undefined;
  useLibraryFocus(region, options, inlet);

  const finishDrop = (key: ElementKey) => {
    if (inlet) close(true);
    focusTile(key);
  };
  const drop = (key: ElementKey, from: 'tile' | 'offer', what: TableDrop) => {
    const ref = parseElementKey(key);
    switch (what.type) {
      case 'move':
        if (changes.place(ref, from === 'offer' ? inlet : undefined, what.point)) finishDrop(key);
        break;
      case 'file': {
        const folder = parseElementKey(what.folder);
        if (changes.file(ref, folder, what.point)) openAlone(folderAt(folder, !isPacket));
        break;
      }
      case 'combine': {
        const { item, point } = nodes.get(what.target)!;
        const made = changes.combine(ref, item.ref, point);
        if (made) finishDrop(made);
        break;
      }
    }
  };

  const connect = (key: ElementKey) => {
    if (chosen === null || chosen === key) setChosen(chosen === key ? null : key);
    else if (changes.connect(parseElementKey(chosen), parseElementKey(key))) close();
  };
  const tap = (key: ElementKey) => {
    if (isConnecting) connect(key);
    else if (isPacket && !folders.has(key)) openTile(key);
    else setPeeked(peeked === key ? undefined : key);
    lastTile.current = key;
  };

  const [spoken, say] = useSpokenSteps();
  const moves = useKeyMoves({
    screen,
    pointOf: (key) => nodes.get(key)?.point,
    onMoved(key, point) {
      if (!changes.place(parseElementKey(key), undefined, point)) return;
      say(`${p(DESIGN_LABELS.moved)} · ${shownTitle(nodes.get(key)!.item.title, locale)}`);
    },
  });
  const pressKey = (event: KeyboardEvent) => {
    const { key, repeat, altKey, ctrlKey, metaKey } = event;
    const tile = (event.target as HTMLElement).closest<HTMLElement>('[data-order-position]')?.dataset.orderPosition;
    if (tile && !altKey && !ctrlKey && !metaKey && !view.isFixed(tile) && moves.press(tile, key)) {
      event.preventDefault();
      return;
    }
    moves.settle();
    if (!tile || (key !== 'Enter' && key !== ' ')) return;
    // Key repeat would press again and again.
    if (repeat || isPacket) event.preventDefault();
    if (isPacket && !repeat) openTile(tile);
  };

  useTableGesture({
    screen,
    dragImage,
    enabled: !preview && !COVERS.has(active?.kind),
    connecting: isConnecting,
    isFixed: view.isFixed,
    targets: view.targets,
    onBegin() {
      moves.settle();
      hidePeek();
    },
    onTap: tap,
    onDoubleTap: openTile,
    onMenu: openMenu,
    onUnfold: setUnfolded,
    onDrop: drop,
    onMark({ x, y }) {
      const point = tablePointFromClient(region.current!.getBoundingClientRect(), x, y, 0.23, 0.77);
      open({ kind: 'zone', point }, active?.kind === 'zone');
    },
    onLevel: (step) => onLevel?.(step),
  });

  const openHere = () => {
    const key = lastTile.current;
    if (key !== undefined && folders.has(key)) open(folderAt(nodes.get(key)!.item.ref), true);
    else open({ kind: 'zone-picker', point: spot! });
  };
  const placeItem = ({ ref, key }: ElementTreeItem) => {
    if (!changes.place(ref, inlet)) return;
    close(true);
    showTile(key);
  };

  const takeOff = (item: ElementTreeItem) => {
    const tiles = [...nodes.values()].map((node) => node.item);
    if (changes.takeOff(item.ref, () => showTile(item.key))) focusTile(neighbourOf(tiles, item)?.key);
  };

  const folder = active?.kind === 'folder' ? active : below === null ? undefined : folderAt(parseElementKey(below));
  const peek = peeked === undefined ? undefined : nodes.get(peeked);
  const onBack = () => void close();
  return (
    <section
      ref={region}
      className="order-table"
      aria-label={title}
      onKeyDown={preview ? undefined : pressKey}
      data-order-table
      data-order-unfold-root
      data-kfw-no-gesture
      data-board-id={root.id}
      data-work={workKey || undefined}
      data-packet={isPacket ? work?.sourceId : undefined}
      {...tablePaper(work)}
    >
      <TableSurface
        view={board}
        folders={folders}
        work={work}
        workName={view.workName}
        chosen={isConnecting ? chosen : undefined}
        firstPage={(initialKey && nodes.get(initialKey)?.point.page) || lastPage}
        preview={preview}
      >
        {peek && (
          <ElementPeek
            key={peek.item.key}
            item={peek.item}
            members={folders.get(peek.item.key)}
            work={work}
            related={view.peekOf(peek.item.key)}
            style={{ left: `${(peek.point.page + peek.point.x) * 100}%`, top: `${peek.point.y * 100}%` }}
            onOpen={openItem}
            onClose={hidePeek}
          />
        )}
      </TableSurface>
      {board.pages > 1 && <PageDots pages={board.pages} />}
      {nodes.size === 0 && (!active || active.kind === 'menu') && (
        <EmptyTable onInlet={(material) => open({ kind: 'inlet', inlet: material })} />
      )}
      <header hidden={folder !== undefined}>
        {isPacket && onReturn && <IconButton name="return" label={p(LABELS.back)} onClick={onReturn} />}
        <IconButton
          ref={options}
          name={inlet ? 'return' : 'more'}
          label={p(inlet ? LABELS.back : LABELS.options)}
          onClick={() => {
            hidePeek();
            if (inlet) close(true);
            else open({ kind: 'menu' }, active !== undefined);
          }}
        />
        {title && <h2 dir="auto">{title}</h2>}
      </header>
      {spot && <i ref={spotMark} className="zone" style={{ left: `${spot.x * 100}%`, top: `${spot.y * 100}%` }} />}

      <InsideOverlay layer={layer}>
        <OptionsMenu
          open={active?.kind === 'menu'}
          onClose={onBack}
          anchor={() => options.current}
          onInlet={(material) => open({ kind: 'inlet', inlet: material })}
          onFolder={() => open({ kind: 'folder-draft' }, true)}
          onConnect={() => open({ kind: 'connect' }, true)}
        />
        <TileMenus
          {...onTable}
          active={active}
          view={view}
          changes={changes}
          tileOf={(key) => screen.current!.tile(key)}
          open={open}
          onClose={onBack}
          onFiled={focusTile}
          onTakeOff={takeOff}
        />
        <TilePicker
          label={p(LABELS.openHere)}
          icon="folder"
          open={active?.kind === 'zone-picker'}
          onClose={onBack}
          items={active?.kind === 'zone-picker' ? view.folderItems() : []}
          anchor={() => spotMark.current}
          onPick={({ ref }) => open(folderAt(ref), true)}
        />
        {active?.kind === 'folder-draft' && (
          <FolderNameForm
            label={p(LABELS.folder)}
            name={p(LABELS.folder)}
            onClose={onBack}
            onSave={(title) => {
              const made = changes.createFolder(title);
              if (!made) return false;
              close();
              showTile(made);
              return true;
            }}
          />
        )}
        {inlet && (
          <OrderLibrary
            key={inlet}
            {...onTable}
            view={board}
            kind={inlet}
            onBack={onBack}
            onPlace={placeItem}
            onImportFiles={onImportFiles}
            onEditSources={onEditSources}
          />
        )}
        {folder && (
          <FolderUnfold
            key={lastingKey(root, folder.ref)}
            {...onTable}
            preview={preview || active?.kind !== 'folder'}
            folder={folder.ref}
            origin={folder.origin}
            unfoldBelow={folder.unfold}
            onClose={onBack}
          />
        )}
      </InsideOverlay>

      {isConnecting && (
        <TableFoot onBack={onBack}>
          <div>
            <h3>{p(LABELS.connect)}</h3>
            <p className="k-small">{p(CONNECT_TEXT)}</p>
          </div>
        </TableFoot>
      )}
      {active?.kind === 'zone' && (
        <TableFoot onBack={onBack}>
          <button type="button" className="k-button main" disabled={folders.size === 0} onClick={openHere}>
            {p(LABELS.openHere)}
          </button>
        </TableFoot>
      )}
      {spoken}
      {changes.hasFailed && (
        <p className="message" role="alert">
          {p(LABELS.error)}
        </p>
      )}
      <div ref={dragImage} className="drag-image k-tile" aria-hidden="true" hidden />
    </section>
  );
}
