import { localizedText } from '../../../base/languages';
import type { BoardNode } from '../../../model/board/types';
import { assetUrl } from '../../../model/files/board-asset';
import { entryImage } from '../../../model/public-map/entry-tree';
import { DEFAULT_IMAGE_CROP } from '../../../model/records/image-crop';
import { PdfViewer } from '../../../readers';
import { useLocale } from '../../../shell/locale';
import { NodeCard } from '../../../ui/cards/node-card';
import { CroppedImage } from '../../../ui/crop/cropped-image';
import { FunctionTilePanel } from '../../../ui/functions/function-tile-panel';
import { runNodeBlock, useRunningBlock } from '../../../ui/functions/run-node-block';
import { Icon } from '../../../ui/icons/icon';
import type { MapItem } from '../../items/map-item';
import { enterOpenItem, isEnterable } from '../../operations/places/activate-item';
import { createBlockNode, createConceptNode } from '../../operations/tiles/add-node';
import { patchItem } from '../../operations/tiles/patch-item';
import { useMap, useMapState } from '../../state/map-context';
import { pdfOf, TileFace } from '../../surface/tile-face';

const ADD = localizedText('Hinzufügen', 'Add', 'Ajouter', 'إضافة', 'Ekle', 'Añadir');
const OPEN = localizedText('Öffnen', 'Open', 'Ouvrir', 'فتح', 'Aç', 'Abrir');

/** The one card of an item: its picture, and below it what it says. */
export function ItemCard({ item }: { item: MapItem }) {
  const map = useMap();
  const { p, locale } = useLocale();
  const { node, board, publicElement, operationType, catalog } = item;
  const add = () => (operationType ? createBlockNode(map, operationType) : createConceptNode(map, catalog!.id));
  const cover = node?.elementPresentation?.cover;
  const picture = cover ? assetUrl(cover.assetId, board) : publicElement && entryImage(publicElement);
  const pdf = pdfOf(item);
  const isFunction = node?.operation && board?.id === map.host().board.id;
  const hasOwnCard = node && (!isTextless(node) || isFunction);
  return (
    <>
      {picture ? (
        <figure>
          <CroppedImage src={picture} size="page" crop={cover?.crop ?? DEFAULT_IMAGE_CROP} />
        </figure>
      ) : (
        !hasOwnCard && (
          <figure className="face">
            <TileFace item={item} hidesName />
          </figure>
        )
      )}
      <div className="k-card">
        {isFunction && <FunctionCard item={item} node={node} />}
        {pdf && <PdfViewer src={pdf} title={item.title} simple />}
        {node && board && !isFunction && !pdf && (
          <div className="k-node">
            <NodeCard {...{ node, board, locale }} selected={false} onPatch={(patch) => patchItem(map, item, patch)} />
          </div>
        )}
        {publicElement?.body && (
          <p className="k-read" dir="auto">
            {publicElement.body}
          </p>
        )}
        {(operationType || catalog) && (
          <button type="button" className="k-button main" data-vx-control onClick={add}>
            <Icon name="plus" />
            {p(ADD)}
          </button>
        )}
        {isEnterable(item) && (
          <button type="button" className="k-button quiet" data-vx-control onClick={() => enterOpenItem(map)}>
            {p(OPEN)}
            <Icon name="open" />
          </button>
        )}
      </div>
    </>
  );
}

/** Cards of these kinds show nothing but their words. */
const isTextless = ({ kind, body }: BoardNode): boolean =>
  (kind === 'note' || kind === 'text' || kind === 'link') && !body.trim();

function FunctionCard({ item, node }: { item: MapItem; node: BoardNode }) {
  const map = useMap();
  const host = useMapState((_state, props) => props);
  const isBusy = useRunningBlock() !== undefined;
  return (
    <div data-vx-control>
      <FunctionTilePanel
        node={node}
        props={host}
        patch={(changes) => patchItem(map, item, changes)}
        run={(id, action) => void runNodeBlock(host, id, action)}
        busy={isBusy}
      />
    </div>
  );
}
