import { useMemo, useRef } from 'react';
import { groupBy } from '../../base/group-by';
import { EMPTY_ORDER_TEXTS } from '../../content/texts/empty-list-texts';
import { SHELF_LABELS } from '../../content/texts/shelf-labels';
import { shownTitle } from '../../model/board/shown-title';
import { findLibraryPacket, packetShortLabel, packetSiteLink } from '../../model/catalogue/library';
import { elementMediaKind, referenceLineKind } from '../../model/collection/element-art';
import { buildCollectionTree, treeItems } from '../../model/collection/element-tree';
import type { ElementTreeItem } from '../../model/collection/element-tree-item';
import { intakeOrderEntries } from '../../model/collection/intake-orders';
import { isFolderLike, shelfRows } from '../../model/collection/shelf-rows';
import { isHomepageItem, listTopLevelElements } from '../../model/collection/top-level-elements';
import { lastingKey } from '../../model/element/kept-refs';
import { filedIn } from '../../model/order-table/folder-contents';
import { type ElementKey, elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { checkExternalUrl } from '../../shell/native/device';
import { usePressHold } from '../../ui/gestures/press-hold';
import { PRESS_LIMITS } from '../../ui/gestures/press-limits';
import { IconButton } from '../../ui/icons/icon';
import { openWebsite } from '../../ui/links/open-website';
import { Empty } from '../../ui/pieces/empty';
import { LongList } from '../../ui/pieces/long-list';
import { Row } from '../../ui/pieces/row';
import { TileArt } from '../../ui/tiles/tile-art';
import { useElementState } from '../../ui/use-element-state';
import { createWork } from '../events';
import { ItemTile } from '../reader/item-tile';
import type { BindRemoval, MyElementsProps } from '../screen-props';
import { FolderRow } from '../shelf/folder-row';
import '../shelf/shelf.css';
import { OptionsSheet } from './options-sheet';
import { SCOPED_KIND_LABELS, SCOPED_LABELS } from './scoped-labels';
import { useListPosition } from './use-list-position';
import { useOpenedItems } from './use-opened-items';

/** The contents of a category of the person's, or of one of the four intake orders. */
export function ScopedList(props: MyElementsProps) {
  const { root, getRoot, onDocumentChange, onOpen, preview, scopeRef, orderId, onTable, onOrder } = props;
  const { p, locale } = useLocale();
  const project = { getRoot, onDocumentChange };
  const items = treeItems(buildCollectionTree(root));
  const contents = filedIn(root);
  const scope = scopeRef && items.get(elementKey(scopeRef));
  const opened = useOpenedItems({ ...props, privateOrder: false });
  const [chosen, setChosen] = useElementState<ElementKey | undefined>(root, undefined);
  const options = chosen === undefined ? undefined : items.get(chosen);
  const list = useRef<HTMLElement>(null);
  useListPosition(
    list,
    preview
      ? undefined
      : `korvo:elements-position:${root.id}:${scope ? lastingKey(root, scope.ref) : ''}:${orderId ?? ''}`,
  );

  const hold = usePressHold({
    ...PRESS_LIMITS.listEntry,
    onHold: ({ element }) => setChosen(element.dataset.removal),
    disabled: preview,
  });
  const bindings: BindRemoval = (item) => (item && hold ? { ...hold, 'data-removal': item.key } : undefined);

  const entries = useMemo(() => {
    if (orderId) return intakeOrderEntries(root, orderId);
    if (!scope) return listTopLevelElements(root);
    return scope.isCategory ? intakeOrderEntries(root, scope.key) : scope.children;
  }, [root, scope, orderId]);
  const rows = shelfRows(entries, contents, 'all');
  const folders = rows.filter(isFolderLike);
  const others = rows.filter((row) => !isFolderLike(row)).map(({ item }) => item);
  const website = scope && websiteOf(scope, entries);
  /** The workspace opens the maker's own site, and addresses that the device can't open. */
  const visit = async (address: string) => {
    const isOpen = !isHomepageItem(scope!) && (await openWebsite(address, { sourceId: scope!.ref.nodeId }));
    if (!isOpen) onOpen(scope!.ref);
  };
  const orderName = orderId && orderId !== 'social' ? p(SHELF_LABELS[orderId]) : undefined;
  const name = scope ? shownTitle(scope.title, locale) : (orderName ?? SCOPED_LABELS.elements);
  const hasTable = onTable && (orderId !== undefined || scope?.isCategory);

  return (
    <section ref={list} className="pes-shelf scoped" aria-label={name} data-layout="list">
      <div className="tools">
        <IconButton
          name="plus"
          label={SCOPED_LABELS.add}
          lang="en"
          disabled={preview}
          data-personal-add
          onClick={() => createWork(orderId ?? scope?.ref ?? null)}
        />
      </div>
      {entries.length === 0 && (
        <Empty motif="elements" title={p(SHELF_LABELS.empty)}>
          {p(EMPTY_ORDER_TEXTS[orderId ?? 'own'])}
        </Empty>
      )}
      {folders.length > 0 && (
        <LongList className="rows" items={folders} aria-label={SCOPED_LABELS.orders} data-personal-group="folders">
          {(row) => (
            <FolderRow
              key={row.item.key}
              row={row}
              bindings={bindings}
              disabled={preview}
              onChoose={(item) => opened.open(item, [item])}
              onOpen={opened.open}
            />
          )}
        </LongList>
      )}
      {[...groupBy(others, ({ kind }) => kind)].map(([kind, group]) => (
        <section key={kind} className="kind" data-personal-group="contents">
          <h2 lang="en">{SCOPED_KIND_LABELS[kind]}</h2>
          <LongList className="tiles" items={group}>
            {(item) => (
              <li key={item.key}>
                <ItemTile
                  item={item}
                  label={packetShortLabel(item.sourceId ?? '', item.title)}
                  art={{
                    className: 'pes-art',
                    name: elementMediaKind(item) === 'pdf' ? 'book' : item.kind,
                    'data-reference-face': referenceLineKind(item.sourceId ?? ''),
                  }}
                  aria-label={shownTitle(item.title, locale)}
                  disabled={preview}
                  data-personal-tile={item.key}
                  data-kfw-no-gesture
                  data-card-kind={item.isBib ? 'document' : item.kind}
                  {...bindings(item)}
                  onClick={() => opened.open(item, group)}
                />
              </li>
            )}
          </LongList>
        </section>
      ))}
      {(website || hasTable) && (
        <ul className="k-list">
          {website && (
            <Row
              title={SCOPED_LABELS.website}
              lang="en"
              note={new URL(website).host}
              start={<TileArt plane="elements" name="websites" />}
              onClick={() => void visit(website)}
            />
          )}
          {hasTable && (
            <Row
              title={SCOPED_LABELS.table}
              lang="en"
              start={<TileArt plane="order" name="order" />}
              data-order-tile="table"
              onClick={onTable}
            />
          )}
        </ul>
      )}
      {options && (
        <OptionsSheet {...{ root, project, scope, onOrder }} item={options} onClose={() => setChosen(undefined)} />
      )}
      {opened.screens()}
    </section>
  );
}

/** The page that an element stands for, unless it's listed anyway. */
function websiteOf(scope: ElementTreeItem, entries: readonly ElementTreeItem[]): string | undefined {
  if (scope.isCategory || !scope.url) return undefined;
  const packet = findLibraryPacket(scope.sourceId ?? '');
  const url = checkExternalUrl(packet ? packetSiteLink(packet).url : scope.url);
  return url && entries.every((entry) => entry.url !== url) ? url : undefined;
}
