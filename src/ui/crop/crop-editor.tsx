import { useEffect, useRef, useState } from 'react';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import { DEFAULT_IMAGE_CROP, type ImageCrop } from '../../model/records/image-crop';
import { useLocale } from '../../shell/language/locale';
import { RangeInput } from '../fields/range-input';
import { CropFrame } from './crop-frame';
import { type PictureAsset, renderSquareCover } from './square-cover';

interface CropEditorProps<Asset extends PictureAsset> {
  asset: Asset;
  onSave: (cover: Asset) => void;
  onCancel: () => void;
  /** The cover couldn't be created; the editor stays open. */
  onError: () => void;
}

/** Creates a square cover from a picture. */
export function CropEditor<Asset extends PictureAsset>({ asset, onSave, onCancel, onError }: CropEditorProps<Asset>) {
  const { p } = useLocale();
  const [crop, setCrop] = useState<ImageCrop>(DEFAULT_IMAGE_CROP);
  const [isSaving, setIsSaving] = useState(false);

  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const save = async () => {
    setIsSaving(true);
    const cover = await renderSquareCover(asset, crop).catch(() => null);
    // The editor was closed in the meantime.
    if (!isOpen.current) return;
    setIsSaving(false);
    if (cover) onSave(cover);
    else onError();
  };

  return (
    <fieldset className="vx-cover-crop" aria-label={p(EDITOR_LABELS.cover)}>
      <CropFrame src={asset.src} alt={asset.name} crop={crop} onCrop={setCrop} />
      <RangeInput
        aria-label="Zoom"
        min={1}
        max={5}
        step={0.01}
        value={crop.zoom}
        onChange={(zoom) => setCrop({ ...crop, zoom })}
      />
      <footer>
        <button type="button" className="k-button quiet" onClick={onCancel}>
          {p(EDITOR_LABELS.back)}
        </button>
        <button type="button" className="k-button main" disabled={isSaving} onClick={save}>
          {p(EDITOR_LABELS.done)}
        </button>
      </footer>
    </fieldset>
  );
}
