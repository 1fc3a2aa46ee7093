import { clamp } from '../../base/clamp';
import { directionOf, type Locale, textForLocale } from '../../base/languages';
import { cutText } from '../../base/text';
import type { IconName } from '../../content/drawings/icon-paths';
import { isPassedOver } from '../../model/blocks/connected';
import { isOutOfDate } from '../../model/blocks/out-of-date';
import { getBlock } from '../../model/blocks/registry';
import type { BoardDocument, BoardNode } from '../../model/board/types';
import type { BlockOperation } from '../../model/graph/operation';
import { useLocale } from '../../shell/language/locale';
import { Icon, IconButton } from '../icons/icon';
import { Progress } from '../pieces/progress';
import { connectedNames } from './connected-names';
import { describeTrouble } from './describe-trouble';
import { formatOperationValue } from './format-value';
import './functions.css';
import { outcomeText, FUNCTION_TILE_TEXTS as TEXTS } from './texts';
import { useElapsedSeconds } from './use-elapsed-seconds';

export type BlockAction = 'run' | 'start' | 'pause' | 'reset';

interface FunctionControlsProps {
  node: BoardNode;
  /** The board that holds the element and its connections. */
  board: BoardDocument;
  /** Without it, only the result shows. */
  run?: (nodeId: string, action: BlockAction) => void;
  /** Any block is running. */
  busy?: boolean;
}

/** These blocks hand on everything, whatever is connected with them, so they say it before they run. */
const WITH_ALL: readonly string[] = ['share', 'export'];

const LONGEST_RESULT = 110;
/** Longer results are shown as text. */
const LONGEST_FIGURE = 16;

/** The result of a block, and the buttons that run it. */
export function FunctionControls({ node, ...rest }: FunctionControlsProps) {
  const { operation } = node;
  return operation && getBlock(operation.type) ? <Controls node={node} operation={operation} {...rest} /> : null;
}

function Controls({
  node,
  board,
  operation,
  run,
  busy = false,
}: FunctionControlsProps & { operation: BlockOperation }) {
  const { p, locale } = useLocale();
  const { type, outputs, error, runs = 0, at, state } = operation;
  const seconds = useElapsedSeconds(state);
  const result = error
    ? describeTrouble(board, node, error, locale)
    : (connectedNames(board, operation, locale) ?? resultOf(operation, seconds, locale));
  const isOld = isOutOfDate(board, node.id);
  const isFaulty = error && !isPassedOver(board, node);
  const isRunning = type === 'timer' && typeof state.started === 'number';
  const action = type !== 'timer' ? 'run' : isRunning ? 'pause' : 'start';
  const isDisabled = node.locked || busy;
  return (
    <div
      className={`vx-function-controls${isFaulty ? ' has-error' : ''}`}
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
            data-look={result.length > LONGEST_FIGURE ? 'text' : undefined}
            data-old={isOld || undefined}
          >
            {/* A result has its own direction, while a sentence has that of the page, even if it begins with a name. */}
            <bdi dir={error ? directionOf(locale) : undefined}>{cutText(result, LONGEST_RESULT)}</bdi>
          </output>
        )}
        {isOld && <p className="k-small">{p(TEXTS.outOfDate)}</p>}
      </div>
      {type === 'goal' && typeof outputs.out === 'number' && (
        <Progress label={p(TEXTS.output)} done={clamp(outputs.out)} />
      )}
      {run && WITH_ALL.includes(type) && <p className="k-small">{p(TEXTS.wholeProject)}</p>}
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

function resultOf({ type, outputs }: BlockOperation, seconds: number, locale: Locale): string {
  if (type === 'timer') return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  const outcome = getBlock(type)?.host && outcomeText(outputs.out);
  return outcome ? textForLocale(outcome, locale) : formatOperationValue(outputs.out, locale);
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
