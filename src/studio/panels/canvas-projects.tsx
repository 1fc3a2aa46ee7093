import { nodesById } from '../../model/board/board-path';
import type { LinkSuggestion } from '../../model/canvas/suggest-links';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../../ui/fields/check-field';
import { Icon } from '../../ui/icons/icon';
import { pageHistory } from '../../ui/overlay/history';
import { Row } from '../../ui/pieces/row';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { openInSystems } from '../canvas/commands/leave';
import { openPanel } from '../canvas/commands/panels';
import { startPresentation } from '../canvas/commands/presentation';
import { confirmSuggestion, declineSuggestion } from '../canvas/commands/suggestions';
import { useBoard, useCanvas, useCanvasState } from '../canvas/use-canvas';
import { cardName } from '../core/card-name';
import { ActionGrid, GridAction } from './action-grid';

/** What the panel "Projekte" also offers on the canvas. */
export function CanvasProjects({ onClose }: { onClose(): void }) {
  const canvas = useCanvas();
  const { p } = useLocale();
  const maps = useBoard((board) => board.maps) ?? [];
  const then = (action: () => void) => () => {
    onClose();
    pageHistory.afterStep(action);
  };
  return (
    <section className="vx-canvas-projects">
      <ActionGrid>
        <GridAction onClick={then(() => openPanel(canvas, 'search'))}>
          <Icon name="search" />
          {p(C.search)}
        </GridAction>
        <GridAction onClick={then(() => startPresentation(canvas))}>
          <Icon name="play" />
          {p(C.present)}
        </GridAction>
        <GridAction onClick={then(() => openPanel(canvas, 'help'))}>
          <Icon name="help" />
          {p(C.help)}
        </GridAction>
      </ActionGrid>
      {maps.length > 0 && (
        <ul className="k-list vx-world-list">
          {maps.map(({ id, title }) => (
            <Row key={id} title={title} leadsOn onClick={then(() => canvas.store.openBoard(id))} />
          ))}
        </ul>
      )}
      <Suggestions />
      <button type="button" className="k-button quiet" onClick={() => void openInSystems(canvas)}>
        {p(C.openSystems)}
        <Icon name="open" size={18} />
      </button>
    </section>
  );
}

function Suggestions() {
  const { state } = useCanvas();
  const { p } = useLocale();
  const isOn = useCanvasState(({ suggestionsOn }) => suggestionsOn);
  const suggestions = useCanvasState((now) => now.suggestions);
  return (
    <>
      <CheckField
        label={p(C.suggestions)}
        checked={isOn}
        onChange={(suggestionsOn) => state.setState({ suggestionsOn })}
      />
      {isOn && <p className="k-small">{p(C.suggestionHelp)}</p>}
      {isOn && suggestions.map((suggestion) => <Proposal key={suggestion.id} suggestion={suggestion} />)}
    </>
  );
}

function Proposal({ suggestion }: { suggestion: LinkSuggestion }) {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const nodes = nodesById(useBoard((board) => board.nodes));
  const from = nodes.get(suggestion.from);
  const to = nodes.get(suggestion.to);
  if (!from || !to) return null;
  return (
    <section className="vx-proposal">
      <b>
        <bdi>{cardName(from, locale)}</bdi> ↔ <bdi>{cardName(to, locale)}</bdi>
      </b>
      <p className="k-small">{suggestion.reasons.map((reason) => p(C[reason])).join(' · ')}</p>
      <div>
        <button type="button" className="k-button quiet" onClick={() => confirmSuggestion(canvas, suggestion)}>
          {p(C.confirm)}
        </button>
        <button type="button" className="k-button" onClick={() => declineSuggestion(canvas, suggestion)}>
          {p(C.dismiss)}
        </button>
      </div>
    </section>
  );
}
