/*
 * Builds a fixed set of function blocks and the edges between them. Nothing is calculated here:
 * outputs, run counts and errors are written in by hand on top of the defaults that the registry
 * gives for each type. Edges refer to blocks by id, so the two lists have to agree.
 */
import { STYLE_PRESETS } from '../../content/looks/card-styles';
import { createOperation } from '../../model/blocks/registry';
import { createNode } from '../../model/board/create';
import type { BoardEdge, BoardNode } from '../../model/board/types';
import { defaultEdgeFactors } from '../../model/canvas/edge-factors';
import type { BlockOperation, PlainRecord } from '../../model/graph/operation';

/** Connected function blocks: some have run, one is running, others lack an input. */
export function sampleFunctions(): { nodes: BoardNode[]; edges: BoardEdge[] } {
  // Params are merged key by key, so a sample names only what differs from the default. The
  // argument rest replaces whole fields of the operation, and fields is spread last, so it can
  // override anything set before it.
  const machine = (
    id: string,
    text: string,
    type: string,
    params: PlainRecord = {},
    rest: Partial<BlockOperation> = {},
    fields: Partial<BoardNode> = {},
  ): BoardNode => {
    const operation = createOperation(type);
    return createNode('note', 0, 1400, {
      ...STYLE_PRESETS.paper,
      id,
      text,
      operation: { ...operation, params: { ...operation.params, ...params }, ...rest },
      ...fields,
    });
  };
  // Describes a block that has run once. Further outputs stand beside out and would replace it if
  // they used the same name.
  const done = (out: BlockOperation['outputs'][string], more: PlainRecord = {}): Partial<BlockOperation> => ({
    outputs: { out, ...more },
    runs: 1,
    basis: 'computed',
  });
  // The results have to fit the params: 900 / 1200 is 0.75, 214 * 0.38 is 81.32, and 81.32 is at
  // most 100, hence true. Whoever changes a param must change the result too.
  const nodes = [
    machine('timer', 'Teig ruhen lassen', 'timer', {}, { state: { elapsed: 767_000, started: null }, runs: 1 }),
    machine('goal', 'Urlaubskasse', 'goal', { value: 900, target: 1200 }, done(0.75, { current: 900, target: 1200 })),
    machine('calculate', 'Fahrt nach Lüneburg', 'calculate', { formula: 'x*y', x: 214, y: 0.38 }, done(81.32)),
    machine('check', 'Reicht das Reisegeld?', 'check', { operator: '<=', target: 100 }, done(true)),
    machine('compare', 'Werkstätten vergleichen', 'compare', {}, { error: 'two-inputs' }),
    machine('branch', 'Regnet es am Samstag?', 'branch', { operator: 'contains', targetText: 'Regen' }),
    machine('measure', 'Regentonne', 'measure', { unit: 'Liter' }),
    machine('feedback', 'Sauerteig füttern', 'feedback', { seed: 50 }),
    machine('data-source', 'Stromzähler', 'data-source', {
      content: 'Monat;kWh\nOktober;214\nNovember;251',
      format: 'csv',
    }),
    machine('reminder', 'Mülltonnen rausstellen', 'reminder'),
    machine('done', 'Fenster abdichten', 'done', {}, {}, { locked: true }),
  ];
  // The id comes from both ends, as in calculate-check, so a second edge in the same direction
  // between the same blocks needs its own id through fields.
  const edge = (from: string, to: string, label: string, fields: Partial<BoardEdge> = {}): BoardEdge => ({
    id: `${from}-${to}`,
    from,
    to,
    label,
    effect: '',
    source: '',
    style: 'arrow',
    color: '#52796a',
    width: 2,
    date: '',
    factors: defaultEdgeFactors(),
    ...fields,
  });
  // The block 'compare' gets a single edge, which matches its error 'two-inputs'. The block
  // 'check' is fed by 'calculate', whose 81.32 it tests against 100.
  const edges = [
    edge('calculate', 'check', 'Kosten', { effect: 'Je teurer die Fahrt, desto weniger bleibt für den Rest.' }),
    edge('goal', 'compare', 'Preis'),
  ];
  return { nodes, edges };
}
