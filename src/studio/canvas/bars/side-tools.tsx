import { DESIGN_LABELS } from '../../../content/texts/design-labels';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { CANVAS_LABELS } from '../canvas-labels';
import { togglePanel } from '../commands/panels';
import { useCanvas, useCanvasState } from '../use-canvas';

/** On small screens they have no place around the board, but in the panel of tools. */
export const SPARE_PANELS = [
  { panel: 'templates', icon: 'templates', label: CANVAS_LABELS.templates },
  { panel: 'design', icon: 'design', label: DESIGN_LABELS.design },
  { panel: 'layers', icon: 'layers', label: CANVAS_LABELS.layers },
  { panel: 'time', icon: 'time', label: CANVAS_LABELS.time },
] as const;

const TOOLS = [
  { panel: 'add', icon: 'plus', label: CANVAS_LABELS.add },
  ...SPARE_PANELS,
  { panel: 'tools', icon: 'more', label: DESIGN_LABELS.tools },
] as const;

export function SideTools() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const open = useCanvasState(({ openPanel }) => openPanel);
  return (
    <nav className="vx-side-tools bar" aria-label={p(CANVAS_LABELS.add)}>
      {TOOLS.map(({ panel, icon, label }) => (
        <IconButton
          key={panel}
          name={icon}
          label={p(label)}
          active={panel === open}
          data-panel={panel}
          onClick={() => togglePanel(canvas, panel)}
        />
      ))}
    </nav>
  );
}
