import { CONNECTION_LABELS as LABELS } from '../../content/texts/kinds/connection-labels';
import { MAP_LABELS } from '../../content/texts/map-labels';
import { studioLabel } from '../../content/texts/studio-labels';
import { outputPorts } from '../../model/blocks/output-ports';
import { nodesById } from '../../model/board/board-path';
import type { BoardEdge, EdgeFactors } from '../../model/board/types';
import { compareEdgeFactors, defaultEdgeFactors } from '../../model/canvas/edge-factors';
import { shownName } from '../../model/edit/naming';
import { useLocale } from '../../shell/language/locale';
import { FieldLabel } from '../fields/field-label';
import { NumberInput } from '../fields/number-input';
import { PanelField, RangeField } from '../fields/panel-field';
import { TextArea, TextInput } from '../fields/text-input';
import { offerUndo } from '../notices/offer-undo';
import { Choice } from '../pieces/choice';
import { Fold } from '../pieces/fold';
import type { TilesViewProps } from '../tiles-view-props';
import { usePortName } from './use-port-name';
import './functions.css';

interface ConnectionInspectorProps {
  edge: BoardEdge;
  props: Pick<TilesViewProps, 'board' | 'getBoard' | 'onChange' | 'onPatchEdge'>;
}

const DIRECTIONS = ['supports', 'limits', 'mutual'] as const;
const TEXTS = [
  { field: 'period', longest: 200 },
  { field: 'balancePoint', longest: 200 },
  { field: 'conditions', longest: 1000 },
] as const;
const FURTHEST = 1e12;
const NUMBERS = [
  { field: 'current', min: -FURTHEST },
  { field: 'target', min: -FURTHEST },
  { field: 'scale', min: Number.MIN_VALUE },
] as const;

/** Edits a connection: its elements, and the effect of one on the other. */
export function ConnectionInspector({ edge, props }: ConnectionInspectorProps) {
  const { p, locale } = useLocale();
  const portName = usePortName();
  const { board, getBoard, onChange, onPatchEdge } = props;
  const { id, label, effect, source, factors = defaultEdgeFactors(), flowPort } = edge;
  const nodes = nodesById(board.nodes);
  const from = nodes.get(edge.from);
  const nameOf = (nodeId: string) => {
    const node = nodes.get(nodeId);
    return node ? shownName(node, board, locale) : '—';
  };

  const patch = (changes: Partial<BoardEdge>) => onPatchEdge(id, changes);
  const setFactor = (changes: Partial<EdgeFactors>): void => {
    const current = getBoard().edges.find((other) => other.id === id)?.factors ?? factors;
    patch({ factors: { ...current, ...changes } });
  };
  const remove = (): void => {
    const current = getBoard();
    const edges = current.edges.filter((other) => other.id !== id);
    const step = onChange({ ...current, edges });
    if (step !== false) offerUndo(studioLabel('removed', locale, { name: label || p(LABELS.relation) }), step);
  };

  return (
    <div key={id} className="vx-mm-card-content vx-connection" data-vx-control>
      <h3 className="k-h4">
        <bdi>{nameOf(edge.from)}</bdi> <span data-turn>→</span> <bdi>{nameOf(edge.to)}</bdi>
      </h3>
      {from?.operation && (
        <PanelField label={p(LABELS.from)}>
          <select value={flowPort ?? 'out'} onChange={({ target }) => patch({ flowPort: target.value })}>
            {outputPorts(from, flowPort).map((port) => (
              <option key={port} value={port}>
                {portName(port)}
              </option>
            ))}
          </select>
        </PanelField>
      )}
      <PanelField label={p(LABELS.relation)}>
        <TextInput maxLength={120} value={label} onChange={(text) => patch({ label: text })} />
      </PanelField>
      <PanelField label={p(LABELS.effect)}>
        <TextArea rows={3} maxLength={1000} value={effect} onChange={(text) => patch({ effect: text })} />
      </PanelField>
      <FieldLabel name={p(LABELS.factors)}>
        <Choice
          label={p(LABELS.factors)}
          options={DIRECTIONS.map((value) => ({ value, label: p(LABELS[value]) }))}
          value={factors.direction}
          onChange={(direction) => setFactor({ direction })}
        />
      </FieldLabel>
      <RangeField
        label={p(LABELS.strength)}
        min={0}
        max={1}
        step={0.05}
        value={factors.strength}
        onChange={(strength) => setFactor({ strength })}
      />
      {TEXTS.map(({ field, longest }) => (
        <PanelField key={field} label={p(LABELS[field])}>
          <TextInput maxLength={longest} value={factors[field]} onChange={(text) => setFactor({ [field]: text })} />
        </PanelField>
      ))}
      <Fold title={p(LABELS.compare)} note={`· ${p(LABELS[compareEdgeFactors(factors).state])}`}>
        <p className="k-small">{p(LABELS.referenceHelp)}</p>
        <div className="numbers">
          {NUMBERS.map(({ field, min }) => (
            <PanelField key={field} label={p(LABELS[field])}>
              <NumberInput
                min={min}
                max={FURTHEST}
                value={factors[field]}
                onChange={(value) => setFactor({ [field]: value })}
              />
            </PanelField>
          ))}
        </div>
      </Fold>
      <PanelField label={p(LABELS.source)}>
        <TextInput maxLength={500} value={source} onChange={(text) => patch({ source: text })} />
      </PanelField>
      <button type="button" className="k-button quiet danger vx-mm-action vx-mm-remove" onClick={remove}>
        {p(MAP_LABELS.remove)}
      </button>
    </div>
  );
}
