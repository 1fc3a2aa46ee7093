import { useEffect, useEffectEvent, useState } from 'react';
import { ownValue } from '../../base/lookup';
import { patched } from '../../base/patched';
import { sameJson } from '../../base/reuse-if-equal';
import { DESIGN_LABELS as LABELS } from '../../content/texts/design-labels';
import { translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import type { StyledLayout } from '../../model/canvas/arrange-styled';
import { assetUrl } from '../../model/files/board-asset';
import { DEFAULT_IMAGE_CROP } from '../../model/records/image-crop';
import { DEFAULT_ORDER_DESIGNS, type OrderDesign, type OrderSurface } from '../../model/records/map/order-design';
import { useLocale } from '../../shell/language/locale';
import { listSymbols } from '../cards/symbols';
import { DISCARDED } from '../fields/offer-typed';
import { UndoRedoButtons } from '../fields/undo-redo-buttons';
import { MotifActionButton, MotifIcon } from '../icons/motif-icon';
import { offerWayBack } from '../notices/offer-undo';
import { Fold } from '../pieces/fold';
import { ControlRows } from './control-rows';
import './design.css';
import { DesignCropEditor } from './design-crop-editor';
import { ORDER_CONTROLS, ORDER_THEMES, SHADE_CONTROLS } from './order-controls';
import { OrderPreview } from './order-preview';

const LAYOUTS = ['grid', 'row', 'column'] as const satisfies readonly StyledLayout[];
const TOOLS = ['timer', 'appointment', 'goal', 'done'] as const;

type OrderTool = (typeof TOOLS)[number];

/** Controls without a callback are hidden. */
interface OrderDesignSurfaceProps {
  board: BoardDocument;
  view: OrderSurface;
  /** The order's width divided by its height on the screen. */
  aspect: number;
  /** What an order without a design looks like. */
  usual?: OrderDesign;
  onApply: (design: OrderDesign) => void;
  /** Opens a picker for a background; the result arrives in the board's design. */
  onImage?: () => void;
  onLayout?: (layout: StyledLayout) => void;
  onTool?: (tool: OrderTool) => void;
  onBuilder?: () => void;
  onUndo?: () => void;
  onRedo?: () => void;
  canUndo?: boolean;
  canRedo?: boolean;
}

/** The design panel for an order. Changes are only previewed until they are applied. */
export function OrderDesignSurface({
  board,
  view,
  aspect,
  usual = DEFAULT_ORDER_DESIGNS[view],
  onApply,
  ...host
}: OrderDesignSurfaceProps) {
  const { p, locale } = useLocale();
  const stored: OrderDesign = board.mainmap?.appearance?.[view] ?? usual;
  const [design, setDesign] = useState(stored);
  const [isCropping, setCropping] = useState(false);

  // What changes meanwhile, as by a new background, by undo or in another window, replaces its preview. All others are kept.
  const [known, setKnown] = useState(stored);
  if (!sameJson(known, stored)) {
    setKnown(stored);
    setDesign(patched(design, changedFields(known, stored)));
  }

  /** Whoever closes the panel without applying may take its preview for the design, as an element's is. */
  const offerPreview = useEffectEvent(() => {
    if (!sameJson(design, stored)) offerWayBack(`${p(DISCARDED)} · ${p(LABELS.design)}`, () => onApply(design));
  });
  useEffect(() => () => offerPreview(), []);

  const change = (changes: Partial<OrderDesign>) => setDesign({ ...design, ...changes });
  const picture = assetUrl(design.backgroundAssetId ?? '', board);
  const crop = design.backgroundCrop ?? DEFAULT_IMAGE_CROP;
  const rows = { subject: design, onChange: change };
  const { onImage, onLayout, onTool, onBuilder, onUndo, onRedo, canUndo, canRedo } = host;
  return (
    <div className="vx-mm-card-content vx-design-surface" data-vx-control>
      <header>
        <h2 className="k-h4">
          {p(LABELS.order)} · <bdi>{translatedTitle(board.title, locale)}</bdi>
        </h2>
        <UndoRedoButtons onUndo={onUndo} onRedo={onRedo} canUndo={canUndo} canRedo={canRedo} />
      </header>
      <div className="vx-design-body">
        <OrderPreview design={design} picture={picture} aspect={aspect} />
        <div className="vx-design-panel">
          {isCropping && picture ? (
            <DesignCropEditor
              key={picture}
              src={picture}
              value={crop}
              aspect={aspect}
              onApply={(next) => {
                change({ backgroundCrop: next });
                setCropping(false);
              }}
              onCancel={() => setCropping(false)}
            />
          ) : (
            <>
              <div className="vx-action-row">
                {ORDER_THEMES.map(({ label, motif, design: theme }) => (
                  <MotifActionButton key={label} name={p(LABELS[label])} motif={motif} onClick={() => change(theme)} />
                ))}
              </div>
              <ControlRows controls={ORDER_CONTROLS} {...rows} />
              <div className="vx-action-row">
                {onImage && <MotifActionButton name={p(LABELS.backgroundImage)} motif="image" onClick={onImage} />}
                {picture && (
                  <>
                    <MotifActionButton name={p(LABELS.crop)} motif="crop" onClick={() => setCropping(true)} />
                    <MotifActionButton
                      name={p(LABELS.clearBackground)}
                      motif="close"
                      onClick={() => change({ backgroundAssetId: undefined, backgroundCrop: undefined })}
                    />
                  </>
                )}
              </div>
              {picture && <ControlRows controls={SHADE_CONTROLS} {...rows} />}
              <div className="vx-design-pair">
                <button type="button" className="k-button quiet" onClick={() => setDesign(usual)}>
                  <MotifIcon name="reset" />
                  {p(LABELS.reset)}
                </button>
                <button type="button" className="k-button main" onClick={() => onApply(design)}>
                  <MotifIcon name="save" />
                  {p(LABELS.apply)}
                </button>
              </div>
            </>
          )}
          {onLayout && (
            <Fold title={p(LABELS.layout)}>
              <div className="vx-action-row">
                {LAYOUTS.map((layout) => (
                  <MotifActionButton
                    key={layout}
                    name={p(LABELS[layout])}
                    motif="structure"
                    onClick={() => onLayout(layout)}
                  />
                ))}
              </div>
            </Fold>
          )}
          {(onTool || onBuilder) && <Tools onTool={onTool} onBuilder={onBuilder} />}
        </div>
      </div>
    </div>
  );
}

/** Motif names of tools that have another one. */
const TOOL_MOTIFS: Readonly<Record<string, string>> = { done: 'task' };

function changedFields(before: OrderDesign, after: OrderDesign): Partial<OrderDesign> {
  const fields = Object.keys({ ...before, ...after }) as (keyof OrderDesign)[];
  return Object.fromEntries(fields.flatMap((field) => (before[field] === after[field] ? [] : [[field, after[field]]])));
}

function Tools({ onTool, onBuilder }: Pick<OrderDesignSurfaceProps, 'onTool' | 'onBuilder'>) {
  const { p } = useLocale();
  const [symbols] = useState(listSymbols);
  return (
    <section>
      <h3 className="k-h4">{p(LABELS.tools)}</h3>
      <p className="k-small">{p(LABELS.toolHelp)}</p>
      <div className="vx-action-row">
        {onTool &&
          TOOLS.map((tool) => {
            const motif = ownValue(TOOL_MOTIFS, tool) ?? tool;
            const title = symbols.find(({ key }) => key === tool || key === motif)?.title;
            return (
              <MotifActionButton key={tool} name={title ? p(title) : tool} motif={motif} onClick={() => onTool(tool)} />
            );
          })}
        {onBuilder && <MotifActionButton name={p(LABELS.tools)} motif="structure" onClick={onBuilder} />}
      </div>
    </section>
  );
}
