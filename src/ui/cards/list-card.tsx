/*
 * Draws a checklist: the element's text as a heading and one toggle button per item read from the
 * body. A click sends the whole rewritten body through `onPatch`, so the body text is the only
 * record of what is checked.
 */
import { storedTexts } from '../../model/board/stored-texts';
import { Icon } from '../icons/icon';
import { listItems, toggleListItem } from './card-content';
import { cardControl } from './card-control';
import type { NodeCardProps } from './card-props';

export function ListCard({ node, onPatch }: NodeCardProps) {
  // Items are addressed by their position in this body, so `listItems` and `toggleListItem` must
  // both get the same string.
  const { body } = storedTexts(node);
  return (
    <div className="vx-card-content" dir="auto">
      <b>{node.text}</b>
      <div className="vx-checklist">
        {listItems(body).map(({ text, checked }, index) => (
          <button
            key={index}
            type="button"
            aria-label={text}
            aria-pressed={checked}
            {...cardControl}
            onClick={() => onPatch({ body: toggleListItem(body, index) })}
          >
            <i className="k-check">{checked && <Icon name="tick" size={16} />}</i>
            <span>{text}</span>
          </button>
        ))}
      </div>
    </div>
  );
}
