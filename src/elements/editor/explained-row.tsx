import { useId } from 'react';
import { MotifIcon } from '../../ui/icons/motif-icon';

interface ExplainedRowProps {
  icon: string;
  word: string;
  note: string;
  isFirst?: boolean;
  onClick(): void;
}

/** One of a few things to begin with, and what it does. */
export function ExplainedRow({ icon, word, note, isFirst, onClick }: ExplainedRowProps) {
  const description = useId();
  return (
    <button
      type="button"
      className="k-row"
      aria-label={word}
      aria-describedby={description}
      data-autofocus={isFirst}
      onClick={onClick}
    >
      <MotifIcon name={icon} />
      <span>
        <b>{word}</b>
        <small id={description} className="k-small">
          {note}
        </small>
      </span>
    </button>
  );
}
