import { ownValue } from '../../../base/lookup';
import type { StandardOrderKey } from '../../../content/categories/standard-order-keys';
import { STANDARD_ORDERS_LABEL } from '../../../content/texts/standard-order-labels';
import { getBlock } from '../../../model/blocks/registry';
import { buildFolderRegistry } from '../../../model/map/folder-registry';
import { useLocale } from '../../../shell/language/locale';
import { hasNativeBridge } from '../../../shell/native/bridge';
import { Icon } from '../../../ui/icons/icon';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { OpenOrderButton } from '../../../ui/records/open-order-button';
import type { MapItem } from '../../items/map-item';
import { folderEntryItem } from '../../items/system-items';
import { enterOpenItem } from '../../operations/places/activate-item';
import { openStandardOrder } from '../../operations/places/open-standard-order';
import { openPanel } from '../../operations/places/panels';
import { createBlockNode } from '../../operations/tiles/add-node';
import { APP_DEPOT_TEXTS } from '../../panels/create/app-depot-texts';
import { useMap, useMapState } from '../../state/map-context';
import { TileFace } from '../../surface/tile-face';
import { LINE_LABELS } from '../line-labels';
import type { LineReelCard, LineView } from '../reel-card';
import { lineNodeCard } from './line-node-card';

/** Folders of the map hold tools and what was put into them. Everything else by their names is in these lists. */
const LISTS: Readonly<Record<string, StandardOrderKey>> = { notes: 'notes', media: 'files', planner: 'calendar' };

/** A built-in folder and its entries. */
export function folderCards({ item, source }: LineView): readonly LineReelCard[] {
  const entries = buildFolderRegistry().get(item.folder!)?.entries ?? [];
  return [
    {
      key: 'folder-intro',
      itemId: item.id,
      title: item.title,
      draw: () => <FolderCard item={item} isEmpty={entries.length === 0} />,
    },
    ...entries.map((entry) => lineNodeCard(folderEntryItem(source, entry))),
  ];
}

function FolderCard({ item, isEmpty }: { item: MapItem; isEmpty: boolean }) {
  const map = useMap();
  const { p } = useLocale();
  const list = ownValue(LISTS, item.folder!);
  const isShown = useMapState(({ folderPath }) => folderPath.at(-1) === item.folder);
  return (
    <>
      <figure className="face">
        <TileFace item={item} hidesName />
      </figure>
      <div className="k-card" data-vx-control>
        <h2 className="k-h4 vx-mm-card-title">{item.title}</h2>
        {!isEmpty && <p>{p(LINE_LABELS.folderHint)}</p>}
        {!isShown && (
          <button type="button" className="k-button main" onClick={() => enterOpenItem(map)}>
            {p(LINE_LABELS.enter)}
            <Icon name="forward" />
          </button>
        )}
        {list && (
          <OpenOrderButton order={list} label={STANDARD_ORDERS_LABEL} onOrder={(key) => openStandardOrder(map, key)} />
        )}
        {item.folder === 'apps' && hasNativeBridge() && (
          <button type="button" className="k-button quiet" onClick={() => openPanel(map, 'apps')}>
            {p(APP_DEPOT_TEXTS.title)}
          </button>
        )}
      </div>
    </>
  );
}

/** A function block that can be added as an element. */
export function blockTypeCards({ item }: LineView): readonly LineReelCard[] {
  const { operationType = '', title } = item;
  if (!getBlock(operationType)) return [];
  return [{ key: 'module', itemId: item.id, title, draw: () => <BlockTypeCard item={item} type={operationType} /> }];
}

function BlockTypeCard({ item, type }: { item: MapItem; type: string }) {
  const map = useMap();
  const { p } = useLocale();
  return (
    <div className="k-card" data-vx-control>
      <MotifIcon name={item.motif} className="l" />
      <h2 className="k-h4 vx-mm-card-title">{item.title}</h2>
      <button type="button" className="k-button main" onClick={() => createBlockNode(map, type)}>
        <Icon name="plus" />
        {p(LINE_LABELS.add)}
      </button>
    </div>
  );
}
