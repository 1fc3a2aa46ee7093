/*
 * Shows one material at a time, with buttons to step through the list. The index lives here, while
 * the open state of a PDF lives in the reader's layers under a key made from the material's id.
 * That open state is read back to lock the stepping buttons.
 */
import { useState } from 'react';
import type { ResolvedMaterial } from '../../../model/lines/line-reference';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { LINE_READER_LABELS } from '../reader-texts';
import { PublishedMaterialFigure } from './materials';
import { useReaderLayer } from './reader-layers';

/** Leafs through everything that a line holds. */
export function PublishedLineIntro({ materials }: { materials: readonly ResolvedMaterial[] }) {
  const { p } = useLocale();
  const [index, setIndex] = useState(0);
  // Undefined when the list is empty, or when it has become shorter than the index. The component
  // then renders nothing.
  const material = materials[index];
  // The optional access is needed because the hook below must run on every render, even before the
  // early return for a missing material.
  const layerKey = `intro-pdf/${material?.id}`;
  // Stepping is disabled while the PDF is open. Another material would change the key and leave
  // the old view in the layers with nothing on screen to close it.
  const { isOpen } = useReaderLayer(layerKey);
  if (!material) return null;
  const last = materials.length - 1;
  return (
    <section className="line-intro" aria-label={p(LINE_READER_LABELS.intro)}>
      <header>
        <h2 className="k-h4">{p(LINE_READER_LABELS.intro)}</h2>
        {last > 0 && (
          <>
            <IconButton
              name="return"
              label={p(LINE_READER_LABELS.previous)}
              disabled={index === 0 || isOpen}
              onClick={() => setIndex(index - 1)}
            />
            <span className="k-small k-num" dir="ltr">
              {index + 1} / {materials.length}
            </span>
            <IconButton
              name="forward"
              label={p(LINE_READER_LABELS.next)}
              disabled={index === last || isOpen}
              onClick={() => setIndex(index + 1)}
            />
          </>
        )}
      </header>
      <div className="shown" data-open={isOpen || undefined}>
        <PublishedMaterialFigure key={material.id} material={material} layerKey={layerKey} showDescription={false} />
        <div aria-live="polite">
          <h3 className="shown-name">
            <bdi>{material.title}</bdi>
          </h3>
          <p className="k-read" dir="auto">
            {material.description}
          </p>
        </div>
      </div>
    </section>
  );
}
