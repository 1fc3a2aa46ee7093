import { useId, useMemo, useRef } from 'react';
import { countedElements } from '../../../content/texts/kinds/counted-elements';
import type { LibraryMaterial } from '../../../content/vocabulary/element-vocabulary';
import { shownTitle } from '../../../model/board/shown-title';
import type { ElementTreeItem } from '../../../model/collection/element-tree-item';
import type { OrderBoardView } from '../../../model/order-table/order-board';
import { type ElementKey, elementKey } from '../../../model/records/element-ref';
import { useLocale } from '../../../shell/language/locale';
import { elementMarks } from '../../../ui/element-marks';
import { useDroppedFiles } from '../../../ui/files/dropped-files';
import { Icon, IconButton } from '../../../ui/icons/icon';
import { SymbolIcon } from '../../../ui/icons/system-icon';
import { useOpenerFocus } from '../../../ui/overlay/use-opener-focus';
import { useOverlay } from '../../../ui/overlay/use-overlay';
import { Empty } from '../../../ui/pieces/empty';
import { LongList } from '../../../ui/pieces/long-list';
import { Row } from '../../../ui/pieces/row';
import { SpokenStatus } from '../../../ui/pieces/spoken-status';
import { ElementNotes } from '../../../ui/records/element-row';
import { breakableName } from '../../../ui/tiles/breakable-name';
import { useElementState } from '../../../ui/use-element-state';
import { FolderPicture, ItemFace } from '../shared/item-tile';
import './library.css';
import { useValidStack } from '../../../ui/overlay/use-valid-stack';
import {
  EMPTY_LIBRARY_TEXTS,
  LIBRARY_LABELS as LABELS,
  MATERIAL_ICONS,
  MATERIAL_LABELS,
} from '../shared/library-texts';
import type { OnTableProps } from '../shared/table-props';
import { type LibraryRow, libraryRows } from './library-rows';
import { SourceForm } from './source-form';

export interface OrderLibraryProps extends OnTableProps {
  view: OrderBoardView;
  kind: LibraryMaterial;
  onBack?(): void;
  /** Places an item on the table. Without it, rows only open. */
  onPlace?(item: ElementTreeItem): void;
  /** Opens a file picker, or takes files that were dropped. */
  onImportFiles?(material: LibraryMaterial, dropped?: readonly File[]): void;
  /** Opens the topics, events and facts of the sources. */
  onEditSources?(): void;
}

/** The history key for expanded rows of a drawer. */
export const libraryKey = (rootId: string, material: LibraryMaterial): string => `materials:${rootId}:${material}`;

/** A drawer with items for the table. Items with contents expand in place. */
export function OrderLibrary(props: OrderLibraryProps) {
  const { view, kind, onBack, onPlace, onImportFiles, onEditSources, ...project } = props;
  const { root, preview, onOpen } = project;
  const { p, locale } = useLocale();
  const rowOf = (key: unknown) => (typeof key === 'string' ? view.table.rows.get(key) : undefined);
  const { levels, open, close } = useValidStack<ElementTreeItem, ElementKey>(
    root,
    libraryKey(root.id, kind),
    !preview,
    (key) => rowOf(key)?.item,
  );
  const container = levels.at(-1);
  const section = useRef<HTMLElement>(null);
  const rememberOpener = useOpenerFocus(levels.length, () => [section.current]);
  /** A long list shows it where it lies. */
  const [added, setAdded] = useElementState<ElementKey | undefined>(root, undefined);
  const rows = useMemo(() => libraryRows(view, kind, container?.key), [view, kind, container?.key]);
  const isDrawer = onPlace !== undefined;
  const goBack = () => close() || onBack?.();
  useOverlay({
    open: !preview && (isDrawer || container !== undefined),
    onClose: goBack,
    source: `korvo:order-material-folder:${useId()}`,
    history: false,
    // The drawer covers tiles, so Tab stays in it. By hand the others can still be used.
    surface: isDrawer ? section : undefined,
  });

  const upload = useRef<HTMLButtonElement>(null);
  useDroppedFiles(upload, (files) => onImportFiles?.(kind, files));

  const title = container ? shownTitle(container.title, locale) : p(MATERIAL_LABELS[kind]);
  const enter = ({ key }: ElementTreeItem) => {
    if (levels.some((level) => level.key === key)) return;
    rememberOpener();
    open(key);
  };
  return (
    <section
      ref={section}
      className={isDrawer ? 'korvo-library k-sheet' : 'korvo-library'}
      role={isDrawer ? 'dialog' : undefined}
      aria-label={title}
      data-order-library={kind}
    >
      {/* The menu that leads here is gone. Then screen readers say only the focused button. */}
      {isDrawer && <SpokenStatus>{title}</SpokenStatus>}
      <header>
        {(container || onBack) && <IconButton name="return" label={p(LABELS.back)} onClick={() => void goBack()} />}
        {(container || isDrawer) && (
          <h2 className="k-h4">
            <bdi>{title}</bdi>
          </h2>
        )}
        {onImportFiles && (
          <button ref={upload} type="button" className="k-button" onClick={() => onImportFiles(kind)}>
            <Icon name="upload" />
            {p(LABELS.upload)}
          </button>
        )}
      </header>
      <div className="shelf">
        {kind === 'sources' && !container && (
          <SourceForm {...project} onSaved={(source) => setAdded(elementKey(source))} />
        )}
        {rows.length > 0 ? (
          <LongList
            key={container?.key}
            className="k-list full"
            items={rows}
            aim={rows.find(({ item }) => item.key === added)}
            onAimed={() => setAdded(undefined)}
          >
            {(row) => (
              <MaterialRow
                key={row.item.key}
                row={row}
                onPress={() => (row.contents.length > 0 ? enter(row.item) : onOpen(row.item.ref))}
                onPlace={onPlace}
              />
            )}
          </LongList>
        ) : (
          <Empty motif={MATERIAL_ICONS[kind]}>{p(EMPTY_LIBRARY_TEXTS[kind])}</Empty>
        )}
        {kind === 'sources' && !container && onEditSources && (
          <button type="button" className="k-button quiet details" onClick={onEditSources}>
            <SymbolIcon name="source" />
            {p(LABELS.details)}
          </button>
        )}
      </div>
    </section>
  );
}

interface MaterialRowProps {
  row: LibraryRow;
  onPress(): void;
  onPlace: OrderLibraryProps['onPlace'];
}

function MaterialRow({ row: { item, contents }, onPress, onPlace }: MaterialRowProps) {
  const { locale, p } = useLocale();
  const isContainer = contents.length > 0;
  return (
    <Row
      title={breakableName(item.title)}
      note={isContainer ? countedElements(contents.length, locale) : <ElementNotes item={item} />}
      start={isContainer ? <FolderPicture item={item} members={contents} /> : <ItemFace item={item} />}
      leadsOn={isContainer}
      onClick={onPress}
      {...elementMarks(item.ref)}
      end={
        onPlace && (
          <IconButton
            name="plus"
            className="put"
            label={`${p(LABELS.add)} · ${shownTitle(item.title, locale)}`}
            onClick={() => onPlace(item)}
            data-add-order-item={item.key}
          />
        )
      }
    />
  );
}
