import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { KorvoButton } from '../canvas/bars/header';
import { MapStatus } from '../canvas/bars/map-status';
import { Minimap } from '../canvas/bars/minimap';
import { SuggestionPill } from '../canvas/bars/prompts';
import { SPARE_PANELS } from '../canvas/bars/side-tools';
import { SPARE_TOOLS, TOOL_LABELS } from '../canvas/bars/tool-dock';
import { ViewTools } from '../canvas/bars/view-tools';
import { CANVAS_LABELS } from '../canvas/canvas-labels';
import { chooseTool, leavePanel, openPanel } from '../canvas/commands/panels';
import { useCanvas, useCanvasState } from '../canvas/use-canvas';

/** On small screens: all that would leave no room for the board if it stood around it. */
export function ToolsPanel() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const current = useCanvasState(({ tool }) => tool);
  const multiSelect = useCanvasState((state) => state.multiSelect);
  return (
    <>
      <Minimap />
      <ViewTools />
      <div className="vx-insert-cards">
        {SPARE_TOOLS.map((tool) => (
          <button
            key={tool}
            type="button"
            aria-pressed={tool === current}
            onClick={() => {
              leavePanel(canvas);
              chooseTool(canvas, tool);
            }}
          >
            <Icon name={tool} />
            {p(TOOL_LABELS[tool])}
          </button>
        ))}
        <button
          type="button"
          aria-pressed={multiSelect}
          onClick={() => {
            leavePanel(canvas);
            canvas.state.setState({ multiSelect: !multiSelect });
          }}
        >
          <Icon name="group" />
          {p(CANVAS_LABELS.choose)}
        </button>
        {SPARE_PANELS.map(({ panel, icon, label }) => (
          <button key={panel} type="button" onClick={() => openPanel(canvas, panel)}>
            <Icon name={icon} />
            {p(label)}
          </button>
        ))}
      </div>
      <div className="vx-tools-foot">
        <MapStatus />
        <SuggestionPill />
        <KorvoButton />
      </div>
    </>
  );
}
