import { Fragment } from 'react';
import { useLocale } from '../../../shell/locale';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notice-place';
import { FOLDER_UNFOLD_LABELS as LABELS } from './unfold-texts';

interface FolderFootProps {
  /** The titles of everything that is open, the folder itself last. */
  path: readonly string[];
  /** The name of the way back. */
  back: string;
  /** Whether the way back gets the focus when the folder opens. */
  isFirst: boolean;
  onBack(): void;
  onRename?(): void;
}

/** Names an unfolded folder, and the way on which it was opened. */
export function FolderFoot({ path, back, isFirst, onBack, onRename }: FolderFootProps) {
  const { p } = useLocale();
  const steps = path.filter((title, index) => title !== path[index - 1]);
  return (
    <div ref={keepClearOfNotices} className="k-title">
      <IconButton name="return" label={back} onClick={onBack} data-autofocus={isFirst || undefined} />
      <div className="pull">
        <p className="k-small">
          {steps.slice(0, -1).map((title, index) => (
            <Fragment key={index}>
              <bdi>{title}</bdi> ›{' '}
            </Fragment>
          ))}
        </p>
        <h1 dir="auto">{steps.at(-1)}</h1>
      </div>
      {onRename ? <IconButton name="edit" label={p(LABELS.rename)} onClick={onRename} /> : <span className="k-tool" />}
    </div>
  );
}
