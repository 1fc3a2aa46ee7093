import type { ComponentType } from 'react';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { useLocale } from '../../shell/language/locale';
import { CANVAS_LABELS } from '../canvas/canvas-labels';
import { closePanel } from '../canvas/commands/panels';
import { useCanvas, useCanvasState } from '../canvas/use-canvas';
import { ProjectsPanel } from '../view/projects-panel';
import { AddPanel } from './add-panel';
import { DesignPanel } from './design-panel';
import { HelpPanel } from './help-panel';
import { LayersPanel } from './layers-panel';
import { PanelSheet } from './panel-sheet';
import './panels.css';
import { SearchPanel } from './search-panel';
import { TemplatesFooter, TemplatesPanel } from './templates-panel';
import { TimePanel } from './time-panel';
import { ToolsPanel } from './tools-panel';

const TITLES = {
  add: CANVAS_LABELS.add,
  design: DESIGN_LABELS.design,
  layers: CANVAS_LABELS.layers,
  templates: CANVAS_LABELS.templates,
  search: CANVAS_LABELS.search,
  time: CANVAS_LABELS.time,
  help: CANVAS_LABELS.help,
  tools: DESIGN_LABELS.tools,
};

const CONTENTS: Record<keyof typeof TITLES, ComponentType> = {
  add: AddPanel,
  design: DesignPanel,
  layers: LayersPanel,
  templates: TemplatesPanel,
  search: SearchPanel,
  time: TimePanel,
  help: HelpPanel,
  tools: ToolsPanel,
};

/** The open panel of the canvas. */
export function StudioPanel() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const panel = useCanvasState(({ openPanel }) => openPanel);
  if (!panel) return null;
  const close = () => closePanel(canvas);
  if (panel === 'boards') return <ProjectsPanel open onClose={close} />;
  const Content = CONTENTS[panel];
  return (
    <PanelSheet
      key={panel}
      title={p(TITLES[panel])}
      className={`vx-panel-${panel}`}
      footer={panel === 'templates' && <TemplatesFooter />}
    >
      <Content />
    </PanelSheet>
  );
}
