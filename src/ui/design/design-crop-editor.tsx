/*
 * Lets the user choose the visible part of a picture, with a live frame above sliders and buttons.
 * The crop and the tile size are drafts in local state, filled once from the props. The frame, the
 * sliders and the buttons all edit the same draft crop, so they stay in step, while the chosen
 * size sets the frame's shape. The caller gets both drafts together from the apply button, which
 * is disabled until the frame has reported that it's ready.
 */
import { useState } from 'react';
import { DESIGN_LABELS as LABELS } from '../../content/texts/design-labels';
import { spanPixelSize } from '../../model/board/tile-grid';
import type { TileSpan } from '../../model/board/types';
import { ONE_CELL } from '../../model/records/grid-cell';
import { DEFAULT_IMAGE_CROP, type ImageCrop } from '../../model/records/image-crop';
import { useLocale } from '../../shell/language/locale';
import { CropFrame } from '../crop/crop-frame';
import { FieldLabel } from '../fields/field-label';
import { RangeField } from '../fields/panel-field';
import { MotifActionButton } from '../icons/motif-icon';
import { Choice } from '../pieces/choice';
import { SpanChoice } from './span-choice';

interface DesignCropEditorProps {
  src: string;
  /** The initial crop. To reset the editor, change its key. */
  value: ImageCrop;
  /**
   * Falls back to a single cell. It's handed back through onApply even where the size can't be
   * changed, so a caller whose tile is larger has to pass its size.
   */
  span?: TileSpan;
  /** Whether the tile's size can be changed. */
  flexible?: boolean;
  /** How much of its cell a tile fills, as a share. */
  tileScale?: number;
  /** The frame's width divided by its height, for pictures that aren't on tiles. */
  aspect?: number;
  onApply: (crop: ImageCrop, span: TileSpan) => void;
  onCancel: () => void;
}

/**
 * Limits of the frame in pixels. Its width is the smaller of 460 and 360 times the proportion: a
 * proportion of 1 gives a width of 360, and 2 gives 460 (not 720) with a height of 230.
 */
const WIDEST = 460;
const HIGHEST = 360;

/** Selects the visible part of a picture. The picture itself isn't changed. */
export function DesignCropEditor({
  src,
  value,
  span: firstSpan = ONE_CELL,
  flexible = false,
  tileScale = 0.72,
  aspect,
  onApply,
  onCancel,
}: DesignCropEditorProps) {
  const { p } = useLocale();
  const [crop, setCrop] = useState(value);
  const [span, setSpan] = useState(firstSpan);
  const [isReady, setReady] = useState(false);
  // Merges into the crop of the current render, so fields that change together belong in one call.
  // A second call from the same render would drop the first.
  const set = (changes: Partial<ImageCrop>) => setCrop({ ...crop, ...changes });

  const tile = spanPixelSize(span, tileScale, 1);
  // A given aspect wins over the tile. Otherwise the frame follows the draft size: 2 × 1 cells at
  // a scale of 0.72 give 1.72 / 0.72, about 2.39.
  const proportion = aspect ?? tile.w / tile.h;
  return (
    <section className="vx-crop-editor" data-vx-control aria-label={p(LABELS.crop)}>
      <h3 className="k-h4">{p(LABELS.crop)}</h3>
      <p className="k-small">{p(LABELS.cropHelp)}</p>
      <CropFrame
        src={src}
        crop={crop}
        onCrop={setCrop}
        onReady={() => setReady(true)}
        style={{ aspectRatio: proportion, width: `min(100%, ${Math.min(WIDEST, HIGHEST * proportion)}px)` }}
      >
        <span className="vx-crop-cross" />
      </CropFrame>
      {flexible && <SpanChoice span={span} onChange={setSpan} />}
      {/* Left and right are relative to the picture, in every language. */}
      <div dir="ltr">
        <RangeField
          label={p(LABELS.zoom)}
          min={1}
          max={5}
          step={0.01}
          value={crop.zoom}
          onChange={(zoom) => set({ zoom })}
        />
        <RangeField label="↔" min={0} max={1} step={0.01} value={crop.x} onChange={(x) => set({ x })} />
        <RangeField label="↕" min={0} max={1} step={0.01} value={crop.y} onChange={(y) => set({ y })} />
      </div>
      <FieldLabel name={p(LABELS.fit)}>
        <Choice
          label={p(LABELS.fit)}
          options={[
            { value: 'cover', label: p(LABELS.fill) },
            { value: 'contain', label: p(LABELS.contain) },
          ]}
          value={crop.fit}
          onChange={(fit) => set({ fit })}
        />
      </FieldLabel>
      <div className="vx-action-row">
        <MotifActionButton
          name={p(LABELS.rotate)}
          motif="rotate"
          onClick={() => set({ rotation: ((crop.rotation + 90) % 360) as ImageCrop['rotation'] })}
        />
        <MotifActionButton
          name={p(LABELS.flip)}
          motif="flip"
          active={crop.flip}
          onClick={() => set({ flip: !crop.flip })}
        />
        <MotifActionButton name={p(LABELS.reset)} motif="reset" onClick={() => setCrop(DEFAULT_IMAGE_CROP)} />
        <MotifActionButton name={p(LABELS.cancel)} motif="close" onClick={onCancel} />
        <MotifActionButton
          name={p(LABELS.apply)}
          motif="save"
          disabled={!isReady}
          onClick={() => onApply(crop, span)}
        />
      </div>
    </section>
  );
}
