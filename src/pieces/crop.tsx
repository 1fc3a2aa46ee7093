import { useRef, useState } from 'react';
import { CropEditor } from '../ui/crop/crop-editor';
import type { PictureAsset } from '../ui/crop/square-cover';
import { Trouble } from '../ui/pieces/trouble';
import { Specimen, useSample } from './specimen';

const PAINTING: PictureAsset = { name: 'order.webp', src: './plexa/assets/rc1/order.webp', mime: 'image/webp' };

export function Crop() {
  const sampleText = useSample();
  const file = useRef<HTMLInputElement>(null);
  const [asset, setAsset] = useState(PAINTING);
  const [cover, setCover] = useState<PictureAsset>();
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <Specimen id="crop" title={sampleText('Zuschnitt', 'القص')}>
      <CropEditor
        key={asset.src}
        asset={asset}
        onSave={setCover}
        onCancel={() => setCover(undefined)}
        onError={() => setHasFailed(true)}
      />
      <input
        ref={file}
        type="file"
        accept="image/*"
        aria-label={sampleText('Anderes Bild', 'صورة أخرى')}
        onChange={() => {
          const picture = file.current?.files?.[0];
          if (!picture) return;
          setHasFailed(false);
          setAsset({ name: picture.name, src: URL.createObjectURL(picture), mime: picture.type });
        }}
      />
      {hasFailed && (
        <Trouble icon="image" title={sampleText('Das Bild lässt sich nicht lesen.', 'تعذرت قراءة الصورة.')} />
      )}
      {cover && (
        <figure className="cover">
          <img src={cover.src} alt="" />
          <figcaption className="k-small">{cover.name}</figcaption>
        </figure>
      )}
    </Specimen>
  );
}
