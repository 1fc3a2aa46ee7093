import { useState } from 'react';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { nodesById } from '../../model/board/board-path';
import { resizeNodeSpan } from '../../model/board/tile-grid';
import { arrangeStyledElements } from '../../model/canvas/arrange-styled';
import { renameNode } from '../../model/element/rename-node';
import { elementPresentationOf } from '../../model/records/element-presentation';
import type { ImageCrop } from '../../model/records/image-crop';
import { patchMainmap } from '../../model/records/map/mainmap-document';
import { useLocale } from '../../shell/language/locale';
import { ElementDesignSurface, OrderDesignSurface } from '../../ui/design';
import { showNotice } from '../../ui/notices/notices';
import './designs.css';
import { useSampleStudio } from '../samples/use-sample-studio';
import { Specimen, useSample } from '../specimen';

/** The design panels for elements and orders. */
export function Designs() {
  const sampleText = useSample();
  const { p } = useLocale();
  const studio = useSampleStudio();
  const { board, getBoard, onChange, onPatch, onImageRequest, onUndo, onRedo, canUndo, canRedo } = studio;
  const [chosen, setChosen] = useState('image');
  const history = { onUndo, onRedo, canUndo, canRedo };
  const node = nodesById(board.nodes).get(chosen);

  const setCrop = (crop: ImageCrop): void => {
    const current = nodesById(getBoard().nodes).get(chosen);
    if (!current) return;
    const presentation = elementPresentationOf(current);
    const { cover } = presentation;
    onPatch(chosen, {
      elementPresentation: { ...presentation, ...(cover ? { cover: { ...cover, crop } } : { crop }) },
    });
  };

  return (
    <>
      <Specimen wide id="element-design" title={sampleText('Element gestalten', 'تصميم عنصر')}>
        <div className="host">
          <ElementDesignSurface
            root={board}
            board={board}
            node={node}
            flexible
            tileScale={0.72}
            onSelect={setChosen}
            onPatch={(changes) => onPatch(chosen, changes)}
            onName={(name) => onChange(renameNode(getBoard(), { boardId: board.id, nodeId: chosen }, name))}
            onSize={(span) => onChange(resizeNodeSpan(getBoard(), chosen, span))}
            onCrop={(crop, span) => {
              setCrop(crop);
              onChange(resizeNodeSpan(getBoard(), chosen, span), 'join');
            }}
            onImage={(kind, nodeId) => onImageRequest({ kind, nodeId })}
            onMove={() => {}}
            onCreate={() => {}}
            onInteriorMap={() => {}}
            onInteriorLink={() => {}}
            {...history}
          />
        </div>
      </Specimen>
      <Specimen id="no-element" title={sampleText('Kein Element gewählt', 'لم يتم اختيار عنصر')}>
        <div className="host whole">
          <ElementDesignSurface
            root={board}
            board={board}
            flexible
            tileScale={0.72}
            onPatch={() => {}}
            onSelect={setChosen}
            onCreate={() => {}}
            onImage={() => {}}
          />
        </div>
      </Specimen>
      <Specimen id="order-design" title={sampleText('Ordnung gestalten', 'تصميم ترتيب')}>
        <div className="host whole">
          <OrderDesignSurface
            board={board}
            view="inner"
            aspect={412 / 852}
            onApply={(design) => {
              const { mainmap } = getBoard();
              const appearance = { ...mainmap?.appearance, inner: design };
              onChange({ ...getBoard(), mainmap: patchMainmap(mainmap, { appearance }) });
              showNotice({ text: p(DESIGN_LABELS.applied) });
            }}
            onImage={() => onImageRequest({ kind: 'background', view: 'inner' })}
            onLayout={(layout) => onChange(arrangeStyledElements(getBoard(), layout))}
            onTool={() => {}}
            onBuilder={() => {}}
            {...history}
          />
        </div>
      </Specimen>
    </>
  );
}
