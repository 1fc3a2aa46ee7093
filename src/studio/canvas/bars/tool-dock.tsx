import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { CONNECTION_LABELS } from '../../../content/texts/kinds/connection-labels';
import { studioLabel } from '../../../content/texts/studio-labels';
import { BRUSH_LOOKS, STUDIO_TOOLS, type StudioTool } from '../../../content/vocabulary/canvas-tools';
import { EDGE_STYLES, STROKE_BRUSHES } from '../../../model/board/vocabulary';
import { useLocale } from '../../../shell/language/locale';
import { ColourInput } from '../../../ui/fields/colour-input';
import { RangeInput } from '../../../ui/fields/range-input';
import { SelectInput } from '../../../ui/fields/select-input';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { CANVAS_LABELS } from '../canvas-labels';
import { focusCanvas } from '../commands/panels';
import { TOOL_KEYS } from '../keys';
import { useCanvas, useCanvasState } from '../use-canvas';

/** The tools at the foot of the canvas, and the settings of the current one. */
export function BottomTools() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const current = useCanvasState(({ tool }) => tool);
  const multiSelect = useCanvasState((state) => state.multiSelect);
  const nameOf = (tool: StudioTool): string => {
    if (tool === 'note' || tool === 'text') return studioLabel(tool, locale);
    return p(tool === 'connect' ? CONNECTION_LABELS.connect : CANVAS_LABELS[tool]);
  };
  const choose = (tool: StudioTool) => {
    canvas.state.setState({ tool, connectionStart: undefined });
    focusCanvas(canvas);
  };
  return (
    <div className="vx-bottom-tools" ref={keepClearOfNotices}>
      <div className="vx-tool-dock bar" role="toolbar" aria-label={p(DESIGN_LABELS.tools)}>
        {STUDIO_TOOLS.map((tool) => (
          <IconButton
            key={tool}
            name={tool}
            label={`${nameOf(tool)} · ${TOOL_KEYS[tool]}`}
            active={tool === current}
            onClick={() => choose(tool)}
          />
        ))}
        <i className="vx-divider" />
        <IconButton
          name="group"
          label={`${p(CANVAS_LABELS.choose)} +`}
          active={multiSelect}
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
