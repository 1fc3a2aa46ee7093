import { nodesById } from '../../model/board/board-path';
import { shownName } from '../../model/edit/naming';
import { useLocale } from '../../shell/language/locale';
import { Fold } from '../pieces/fold';
import type { TilesViewProps } from '../tiles-view-props';
import { ConnectForm } from './connect-form';
import { FunctionEditor, type FunctionEditorProps } from './function-editor';
import { FUNCTION_TILE_TEXTS as TEXTS } from './texts';
import { usePortName } from './use-port-name';

interface FunctionTilePanelProps extends Omit<FunctionEditorProps, 'board' | 'root'> {
  props: Pick<TilesViewProps, 'board' | 'rootBoard' | 'getBoard' | 'onConnect' | 'onPatchEdge'>;
}

/** Errors that another connection can fix. */
const LACKS_INPUT = new Set(['input-required', 'input-waiting', 'two-inputs']);

/** The function block of an element: its result, parameters and inputs. */
export function FunctionTilePanel({ node, props, ...editor }: FunctionTilePanelProps) {
  const { p, locale } = useLocale();
  const portName = usePortName();
  const { board, rootBoard } = props;
  const incoming = board.edges.filter(({ to }) => to === node.id);
  const nodes = nodesById(board.nodes);
  return (
    <>
      <FunctionEditor key={`fields ${node.id}`} node={node} board={board} root={rootBoard} {...editor} />
      <Fold
        key={`inputs ${node.id}`}
        className="vx-mm-inputs"
        title={p(TEXTS.link)}
        note={incoming.length > 0 ? `·\u00a0${incoming.length}` : undefined}
        startsOpen={LACKS_INPUT.has(node.operation?.error ?? '')}
      >
        {incoming.length > 0 && (
          <ul className="vx-mm-input-list">
            {incoming.map(({ id, from, label, flowPort = 'out' }) => {
              const source = nodes.get(from);
              return (
                <li key={id}>
                  <bdi>{source ? shownName(source, board, locale) : '—'}</bdi> <span data-turn>→</span>{' '}
                  <bdi>{label}</bdi> <small>{portName(flowPort)}</small>
                </li>
              );
            })}
          </ul>
        )}
        <ConnectForm node={node} host={props} />
      </Fold>
    </>
  );
}
