import { clamp } from '../../base/clamp';
import { isUtcInstant, timeOf } from '../../base/dates';
import { momentFormat } from '../../base/moment-format';
import { cutText } from '../../base/text';
import type { IconName } from '../../content/drawings/icon-paths';
import { getBlock } from '../../model/blocks/registry';
import type { BoardNode } from '../../model/board/types';
import type { BlockOperation } from '../../model/graph/operation';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../icons/icon';
import { Progress } from '../pieces/progress';
import { formatOperationValue } from './format-value';
import './functions.css';
import { blockErrorText, outcomeText, FUNCTION_TILE_TEXTS as TEXTS } from './texts';
import { useElapsedSeconds } from './use-elapsed-seconds';

export type BlockAction = 'run' | 'start' | 'pause' | 'reset';

interface FunctionControlsProps {
  node: BoardNode;
  /** Without it, only the result shows. */
  run?: (nodeId: string, action: BlockAction) => void;
  /** Any block is running. */
  busy?: boolean;
}

const LONGEST_RESULT = 110;
/** Longer results are shown as text. */
const LONGEST_FIGURE = 16;

/** The result of a block, and the buttons that run it. */
export function FunctionControls({ node, ...rest }: FunctionControlsProps) {
  const { operation } = node;
  return operation && getBlock(operation.type) ? <Controls node={node} operation={operation} {...rest} /> : null;
}

function Controls({ node, operation, run, busy = false }: FunctionControlsProps & { operation: BlockOperation }) {
  const { p } = useLocale();
  const { type, outputs, error, runs = 0, at, state } = operation;
  const outcome = getBlock(type)?.host && outcomeText(outputs.out);
  const isData = typeof outputs.out === 'object' && !error && !outcome;
  const value = useResult(operation);
  const result = outcome && !error ? p(outcome) : value;
  const isRunning = type === 'timer' && typeof state.started === 'number';
  const action = type !== 'timer' ? 'run' : isRunning ? 'pause' : 'start';
  const isDisabled = node.locked || busy;
  return (
    <div
      className={`vx-function-controls${error ? ' has-error' : ''}`}
      data-board-control="true"
      data-operation-type={type}
      data-operation-runs={runs}
    >
      {/* Always rendered, since screen readers only announce changes of an existing region. A running timer isn't announced. */}
      <div aria-live={isRunning ? 'off' : 'polite'}>
        {result && (
          <output
            key={`${runs} ${at}`}
            aria-label={p(TEXTS.output)}
            aria-live={isRunning ? 'off' : undefined}
            title={result}
            data-look={isData ? 'data' : result.length > LONGEST_FIGURE ? 'text' : undefined}
          >
            <bdi dir={isData ? 'ltr' : undefined}>{cutText(result, LONGEST_RESULT)}</bdi>
          </output>
        )}
      </div>
      {type === 'goal' && typeof outputs.out === 'number' && (
        <Progress label={p(TEXTS.output)} done={clamp(outputs.out)} />
      )}
      {run && (
        <div className="vx-function-actions">
          <button
            type="button"
            className="k-button main"
            disabled={isDisabled}
            onClick={() => {
              keepDraft();
              run(node.id, action);
            }}
          >
            <Icon name={faceOf(node, isRunning)} />
            {p(TEXTS[action])}
          </button>
          {type === 'timer' && (
            <IconButton
              name="reset"
              label={p(TEXTS.reset)}
              disabled={isDisabled}
              onClick={() => run(node.id, 'reset')}
            />
          )}
        </div>
      )}
    </div>
  );
}

function useResult({ type, state, outputs, error }: BlockOperation): string {
  const { p, locale } = useLocale();
  const seconds = useElapsedSeconds(state);
  if (error) return p(blockErrorText(error));
  if (type === 'timer') return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  if (typeof outputs.out === 'boolean') return p(outputs.out ? TEXTS.yes : TEXTS.no);
  // Moments are stored in UTC, which would read as the wrong hour.
  if (isUtcInstant(outputs.out)) return momentFormat(locale).format(timeOf(outputs.out));
  return formatOperationValue(outputs.out);
}

function faceOf({ operation, status }: BoardNode, isRunning: boolean): IconName {
  if (operation?.type === 'done') return status === 'done' ? 'tick' : 'ring';
  return isRunning ? 'pause' : 'play';
}

/** Fields report their draft on blur, but pressing a button doesn't always move the focus. */
function keepDraft(): void {
  const field = document.activeElement;
  if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) field.blur();
}
