import { ATLAS_LINK_LABELS } from '../../content/texts/atlas-link-labels';
import { useLocale } from '../../shell/language/locale';
import { MotifIcon } from '../../ui/icons/motif-icon';
import type { WorkspaceActions } from '../page-props';

/** Two other ways to the packages: by word and by kind. */
export function AtlasLinks({ goToView }: Pick<WorkspaceActions, 'goToView'>) {
  const { p } = useLocale();
  return (
    <>
      <button type="button" className="k-button" onClick={() => goToView('categories')}>
        <MotifIcon name="categories" />
        {p(ATLAS_LINK_LABELS.categories)}
      </button>
      <button type="button" className="k-button" onClick={() => goToView('element-types')}>
        <MotifIcon name="types" />
        {p(ATLAS_LINK_LABELS.types)}
      </button>
    </>
  );
}
