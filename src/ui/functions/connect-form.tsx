import { MAP_LABELS } from '../../content/texts/map-labels';
import { fieldForInput } from '../../model/blocks/input-fields';
import { outputPorts } from '../../model/blocks/output-ports';
import { nodesById } from '../../model/board/board-path';
import type { BoardNode } from '../../model/board/types';
import { entryRef } from '../../model/edit/element-index';
import { elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { ElementOptions } from '../fields/element-options';
import { PanelField } from '../fields/panel-field';
import { useKeptState } from '../fields/use-kept-state';
import type { TilesViewProps } from '../tiles-view-props';
import { FUNCTION_TILE_TEXTS as TEXTS } from './texts';
import { usePortName } from './use-port-name';

type Host = Pick<TilesViewProps, 'board' | 'getBoard' | 'onConnect' | 'onPatchEdge'>;

const NOTHING = { from: '', name: '', port: 'out' };

/** Connects another element of the board with this one, with a label and an output port. */
export function ConnectForm({ node, host }: { node: BoardNode; host: Host }) {
  const { p } = useLocale();
  const portName = usePortName();
  const { board } = host;
  const [draft, setDraft] = useKeptState(`connect:${elementKey(entryRef({ node, board }))}`, NOTHING);
  const source = nodesById(board.nodes).get(draft.from);
  const name = draft.name.trim();

  /** Until the person names the connection, it is called like the field that it fills. */
  const usual = p(fieldForInput(node, board.edges.filter(({ to }) => to === node.id).length));
  const choose = (from: string): void => setDraft({ from, port: 'out', name: name || usual });
  const connect = (): void => {
    if (!source || !name || node.locked) return;
    host.onConnect(source.id, node.id, name);
    const made = host
      .getBoard()
      .edges.find(({ from, to, label }) => from === source.id && to === node.id && label === name);
    if (made && (made.flowPort ?? 'out') !== draft.port) host.onPatchEdge(made.id, { flowPort: draft.port });
    setDraft(NOTHING);
  };

  return (
    <form
      onSubmit={(event) => {
        event.preventDefault();
        connect();
      }}
    >
      <fieldset className="vx-function-fields" disabled={node.locked}>
        <PanelField className="vx-tile-field" label={p(MAP_LABELS.connect)}>
          <select value={source?.id ?? ''} onChange={({ target }) => choose(target.value)}>
            <option value="">—</option>
            <ElementOptions board={board} except={node.id} />
          </select>
        </PanelField>
        <PanelField className="vx-tile-field short" label={p(MAP_LABELS.name)}>
          <input
            dir={draft.name ? 'auto' : undefined}
            maxLength={120}
            value={draft.name}
            onChange={({ target }) => setDraft({ ...draft, name: target.value })}
          />
        </PanelField>
        <PanelField className="vx-tile-field short" label={p(TEXTS.port)}>
          <select value={draft.port} onChange={({ target }) => setDraft({ ...draft, port: target.value })}>
            {outputPorts(source).map((port) => (
              <option key={port} value={port}>
                {portName(port)}
              </option>
            ))}
          </select>
        </PanelField>
        <button type="submit" className="k-button quiet vx-mm-action" disabled={!source || !name}>
          {p(MAP_LABELS.connect)}
        </button>
      </fieldset>
    </form>
  );
}
