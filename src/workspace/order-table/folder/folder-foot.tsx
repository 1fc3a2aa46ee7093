import { Fragment } from 'react';
import { useLocale } from '../../../shell/language/locale';
import { IconButton } from '../../../ui/icons/icon';
import { keepClearOfNotices } from '../../../ui/notices/notice-place';
import { FOLDER_UNFOLD_LABELS as LABELS } from './unfold-texts';

interface FolderFootProps {
  /** The titles of all open folders, the current one last. */
  path: readonly string[];
  /** The label of the back button. */
  back: string;
  /** Whether the back button is focused when the folder opens. */
  isFirst: boolean;
  onBack(): void;
  onRename?(): void;
}

/** The title bar of an open folder with its path. */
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
