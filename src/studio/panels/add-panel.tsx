import type { LocalizedText } from '../../base/languages';
import { ACCEPTED_FILE_EXTENSIONS, ACCEPTED_MEDIA_TYPES } from '../../content/files/uploads';
import { NODE_SYMBOLS } from '../../content/looks/node-palettes';
import { STUDIO_LABELS as S } from '../../content/texts/studio-labels';
import { STUDIO_INSERT_KINDS, type StudioInsertKind } from '../../content/vocabulary/canvas-tools';
import { shownTitle } from '../../model/board/shown-title';
import { ordersOn } from '../../model/edit/storage-boards';
import { assetUrl } from '../../model/files/board-asset';
import { resolveAssetUrl } from '../../shell/files/assets';
import { pickFiles } from '../../shell/files/pick-files';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { useArrowKeys } from '../../ui/pieces/use-arrow-keys';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { addCard, addFiles } from '../canvas/commands/add-cards';
import { useBoard, useCanvas } from '../canvas/use-canvas';
import { CanvasMark } from './action-grid';
import { ShapeGallery } from './shape-gallery';

const MARKS: Partial<Record<StudioInsertKind, 'frame' | 'quote' | 'swatch' | 'table'>> = {
  frame: 'frame',
  quote: 'quote',
  swatch: 'swatch',
  table: 'table',
};

const PICTURES: readonly { id: string; name: LocalizedText; fit: 'cover' | 'contain' }[] = [
  { id: 'builtin:idea-world', name: C.worldArt, fit: 'cover' },
  { id: 'builtin:paper-flower', name: C.flowerArt, fit: 'contain' },
];

const ACCEPTED = [
  ACCEPTED_MEDIA_TYPES.image,
  ACCEPTED_MEDIA_TYPES.video,
  ACCEPTED_MEDIA_TYPES.audio,
  ACCEPTED_FILE_EXTENSIONS,
].join(',');

/** Everything that can be put on the board. */
export function AddPanel() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const maps = useBoard(ordersOn);
  const symbols = useArrowKeys(0);
  const upload = async () => {
    const files = await pickFiles({ accept: ACCEPTED, multiple: true });
    if (files.length > 0) await addFiles(canvas, files);
  };
  return (
    <>
      <div className="vx-insert-cards">
        {STUDIO_INSERT_KINDS.map((kind) => {
          const mark = MARKS[kind];
          return (
            <button key={kind} type="button" data-once onClick={() => addCard(canvas, kind)}>
              {mark ? <CanvasMark name={mark} /> : <MotifIcon name={kind === 'map' ? 'order' : kind} />}
              {p(S[kind])}
            </button>
          );
        })}
      </div>
      {maps.length > 0 && (
        <>
          <h3>{p(C.existingMaps)}</h3>
          <div className="vx-chips">
            {maps.map(({ id, title }) => (
              <button
                key={id}
                type="button"
                className="k-chip"
                data-once
                onClick={() => addCard(canvas, 'map', { submapId: id, text: title, fill: '#f5f1e8' })}
              >
                <bdi>{shownTitle(title, locale)}</bdi>
                <Icon name="plus" size={16} />
              </button>
            ))}
          </div>
        </>
      )}
      <p className="k-small">{p(C.mapHelp)}</p>
      {/* Above the shapes and symbols, which fill several screens of a phone. */}
      <h3>{p(C.media)}</h3>
      <button type="button" className="k-button quiet" onClick={() => void upload()}>
        <Icon name="upload" />
        {p(C.upload)}
      </button>
      <p className="k-small">{p(C.mediaHint)}</p>
      <div className="vx-materials">
        {PICTURES.map(({ id, name, fit }) => (
          <button
            key={id}
            type="button"
            data-once
            onClick={() => addCard(canvas, 'image', { assetId: id, text: p(name), fill: 'transparent', fit })}
          >
            <img src={resolveAssetUrl(assetUrl(id, canvas.store.getBoard()))} alt="" />
            {p(name)}
          </button>
        ))}
      </div>
      <h3>{p(C.shapes)}</h3>
      <ShapeGallery onAdd={(shape) => addCard(canvas, 'shape', { shape, text: '' })} />
      <h3>{p(C.symbols)}</h3>
      <div role="toolbar" aria-label={p(C.symbols)} className="vx-symbol-gallery" {...symbols.group}>
        {NODE_SYMBOLS.map((symbol, index) => (
          <button
            key={symbol}
            type="button"
            aria-label={`${p(S.symbol)} ${symbol}`}
            tabIndex={symbols.tabIndexOf(index)}
            data-once
            onClick={() => addCard(canvas, 'symbol', { symbol, text: '' })}
          >
            {symbol}
          </button>
        ))}
      </div>
    </>
  );
}
