/*
 * Draws a task with its check button, name, further text and dates. The card keeps no state: the
 * button sends the new status through `onPatch`, and the change shows once the node comes back
 * with it.
 */
import { studioLabel } from '../../content/texts/studio-labels';
import { textBelowName } from '../../model/element/text/element-text';
import { Icon } from '../icons/icon';
import { cardControl } from './card-control';
import { CardDate } from './card-date';
import type { NodeCardProps } from './card-props';
import { CardText } from './card-text';

export function TaskCard({ node, locale, dates, onPatch }: NodeCardProps) {
  // Any status but `done` counts as open here. The button's label names the status a click leads
  // to, while `aria-pressed` tells the present one.
  const isDone = node.status === 'done';
  const text = textBelowName(node, locale);
  return (
    <div className="vx-card-content task" dir="auto">
      <button
        type="button"
        className="vx-task-check k-check"
        aria-label={studioLabel(isDone ? 'open' : 'done', locale)}
        aria-pressed={isDone}
        {...cardControl}
        onClick={() => onPatch({ status: isDone ? 'open' : 'done' })}
      >
        {isDone && <Icon name="check" size={18} />}
      </button>
      <b>{isDone ? <s>{node.text}</s> : node.text}</b>
      {text && <CardText>{text}</CardText>}
      {dates && <CardDate dates={dates} locale={locale} />}
    </div>
  );
}
