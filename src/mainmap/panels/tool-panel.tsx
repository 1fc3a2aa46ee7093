import { useState } from 'react';
import { languageOf } from '../../base/languages';
import { DESIGN_LABELS } from '../../content/texts/design-labels';
import { useLocale } from '../../shell/language/locale';
import { Sheet } from '../../ui/overlay/sheet';
import { useMap, useMapState } from '../state/map-context';
import { FooterPlace } from './panel-footer';
import type { ToolPanelId } from './panel-ids';
import { TOOL_PANELS, type ToolPanel } from './panel-table';
import './tool-panel.css';

/** The panel that is open above the map. There is never more than one. */
export function OpenToolPanel() {
  const id = useMapState(({ toolPanel }) => toolPanel);
  if (id === null) return null;
  const panel: ToolPanel = TOOL_PANELS[id];
  return panel.isDialog ? <panel.body /> : <PanelSheet key={id} id={id} panel={panel} />;
}

function PanelSheet({ id, panel }: { id: ToolPanelId; panel: ToolPanel }) {
  const map = useMap();
  const { p } = useLocale();
  const { name, title = name, body: Body } = panel;
  const heading = useMapState((state, host) => (typeof title === 'function' ? title(state, host) : p(title)));
  const [footer, setFooter] = useState<HTMLElement | null>(null);
  return (
    <Sheet
      open
      long
      side
      className="vx-inline-panel"
      source={`korvo:map-panel:${id}`}
      label={p(name)}
      title={
        <bdi lang={typeof title === 'function' ? undefined : languageOf(title)}>
          {heading ?? p(DESIGN_LABELS.design)}
        </bdi>
      }
      closeLabel="Werkzeuge schließen"
      footer={<div ref={setFooter} />}
      onClose={() => map.store.setState({ toolPanel: null })}
    >
      <FooterPlace value={footer}>
        <Body />
      </FooterPlace>
    </Sheet>
  );
}
