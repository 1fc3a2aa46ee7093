import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { CONNECTION_LABELS } from '../../../content/texts/kinds/connection-labels';
import { STUDIO_LABELS } from '../../../content/texts/studio-labels';
import { BRUSH_LOOKS, STUDIO_TOOLS, type StudioTool } from '../../../content/vocabulary/canvas-tools';
import { EDGE_STYLES, STROKE_BRUSHES } from '../../../model/board/vocabulary';
import { useLocale } from '../../../shell/language/locale';
import { ColourInput } from '../../../ui/fields/colour-input';
import { RangeInput } from '../../../ui/fields/range-input';
import { SelectInput } from '../../../ui/fields/select-input';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { CANVAS_LABELS } from '../canvas-labels';
import { chooseTool } from '../commands/panels';
import { TOOL_KEYS } from '../keys';
import { useCanvas, useCanvasState } from '../use-canvas';

export const TOOL_LABELS = {
  select: CANVAS_LABELS.select,
  pan: CANVAS_LABELS.pan,
  note: STUDIO_LABELS.note,
  text: STUDIO_LABELS.text,
  draw: CANVAS_LABELS.draw,
  connect: CONNECTION_LABELS.connect,
  eraser: CANVAS_LABELS.eraser,
} as const satisfies Record<StudioTool, unknown>;

/** On small screens they show only while they are chosen, in the panel of tools. */
export const SPARE_TOOLS: readonly StudioTool[] = ['pan', 'note', 'text'];

/** The tools at the foot of the canvas. */
export function BottomTools() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const current = useCanvasState(({ tool }) => tool);
  const multiSelect = useCanvasState((state) => state.multiSelect);
  return (
    <div className="vx-bottom-tools" ref={keepClearOfNotices}>
      <div className="vx-tool-dock bar" role="toolbar" aria-label={p(DESIGN_LABELS.tools)}>
        {STUDIO_TOOLS.map((tool) => (
          <IconButton
            key={tool}
            name={tool}
            label={`${p(TOOL_LABELS[tool])} · ${TOOL_KEYS[tool]}`}
            active={tool === current}
            data-spare={SPARE_TOOLS.includes(tool) || undefined}
            onClick={() => chooseTool(canvas, tool)}
          />
        ))}
        <i className="vx-divider" data-spare />
        <IconButton
          name="group"
          label={`${p(CANVAS_LABELS.choose)} +`}
          active={multiSelect}
          data-spare
          onClick={() => canvas.state.setState({ multiSelect: !multiSelect })}
        />
      </div>
    </div>
  );
}

/** Settings of the pen and of new connections. */
export function ContextBar() {
  const tool = useCanvasState((state) => state.tool);
  if (tool === 'draw') return <PenBar />;
  return tool === 'connect' ? <ConnectBar /> : null;
}

function PenBar() {
  const { state } = useCanvas();
  const { p } = useLocale();
  const brush = useCanvasState((now) => now.brush);
  const colour = useCanvasState(({ brushColor }) => brushColor);
  const width = useCanvasState(({ brushWidth }) => brushWidth);
  return (
    <div className="vx-context-bar bar" ref={keepClearOfNotices}>
      <ColourInput
        aria-label={p(CANVAS_LABELS.colour)}
        value={colour}
        onChange={(brushColor) => state.setState({ brushColor })}
      />
      <SelectInput
        aria-label={p(CANVAS_LABELS.brush)}
        options={STROKE_BRUSHES}
        value={brush}
        label={(name) => p(CANVAS_LABELS[BRUSH_LOOKS[name].label])}
        onChange={(next) => state.setState({ brush: next })}
      />
      <RangeInput
        aria-label={p(CANVAS_LABELS.width)}
        min={1}
        max={18}
        value={width}
        onChange={(brushWidth) => state.setState({ brushWidth })}
      />
    </div>
  );
}

function ConnectBar() {
  const { state } = useCanvas();
  const { p } = useLocale();
  const style = useCanvasState(({ edgeStyle }) => edgeStyle);
  const colour = useCanvasState(({ edgeColor }) => edgeColor);
  const hasStart = useCanvasState(({ connectionStart }) => connectionStart !== undefined);
  return (
    <div className="vx-context-bar bar" ref={keepClearOfNotices}>
      <ColourInput
        aria-label={p(CANVAS_LABELS.colour)}
        value={colour}
        onChange={(edgeColor) => state.setState({ edgeColor })}
      />
      <SelectInput
        aria-label={p(CANVAS_LABELS.lineStyle)}
        options={EDGE_STYLES}
        value={style}
        label={(name) => p(CANVAS_LABELS[name])}
        onChange={(edgeStyle) => state.setState({ edgeStyle })}
      />
      <span role="status">{p(hasStart ? CANVAS_LABELS.edgeSecond : CANVAS_LABELS.edgeHint)}</span>
    </div>
  );
}
