import { localizedText } from '../../base/languages';
import { assetUrl } from '../../model/files/board-asset';
import { entryImage } from '../../model/public-map/entry-tree';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { useLocale } from '../../shell/locale';
import { NodeCard } from '../../ui/cards/node-card';
import { CroppedImage } from '../../ui/crop/cropped-image';
import { Icon } from '../../ui/icons/icon';
import type { MapItem } from '../items/map-item';
import { enterOpenItem, isEnterable } from '../operations/activate-item';
import { createBlockNode, createConceptNode } from '../operations/add-node';
import { patchItem } from '../operations/patch-item';
import { useMap } from '../state/map-context';
import { TileFace } from '../surface/tile-face';

const ADD = localizedText('Hinzufügen', 'Add', 'Ajouter', 'إضافة', 'Ekle', 'Añadir');
const OPEN = localizedText('Öffnen', 'Open', 'Ouvrir', 'فتح', 'Aç', 'Abrir');

/** The one card of an item: its picture, and below it what it says. */
export function LineCard({ item }: { item: MapItem }) {
  const map = useMap();
  const { p, locale } = useLocale();
  const { node, board, publicElement, operationType, catalog } = item;
  const add = () => (operationType ? createBlockNode(map, operationType) : createConceptNode(map, catalog!.id));
  const cover = node?.elementPresentation?.cover;
  const picture = cover ? assetUrl(cover.assetId, board) : publicElement && entryImage(publicElement);
  return (
    <article className="k-line vx-mm-function-card" data-line-unit="card0" data-vx-id={node?.id ?? item.id}>
      {picture ? (
        <figure>
          <CroppedImage src={picture} size="page" crop={cover?.crop ?? DEFAULT_IMAGE_CROP} />
        </figure>
      ) : (
        !node && (
          <figure className="face">
            <TileFace item={item} hidesName />
          </figure>
        )
      )}
      <div className="k-card">
        {node && board && (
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
    </article>
  );
}
