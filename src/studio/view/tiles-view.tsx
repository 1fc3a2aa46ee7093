import { studioLabel } from '../../content/studio-labels';
import { landscapeOf } from '../../shell/assets';
import { useLocale } from '../../shell/locale';
import { ProjectsContent, ProjectsFooter } from './projects-panel';
import type { StudioProps } from './use-tiles-props';

/** The screens of the open project. Until there are any, the projects themselves stand in their place. */
export function TilesView(_: StudioProps) {
  const { locale } = useLocale();
  return (
    <div className="k k-place" data-plane="order">
      <img className="k-landscape" alt="" {...landscapeOf('order')} />
      <main className="k-sheet long side projects-home">
        <header>
          <h1 className="k-h">{studioLabel('boards', locale)}</h1>
        </header>
        <div className="body">
          <ProjectsContent />
        </div>
        <footer>
          <ProjectsFooter />
        </footer>
      </main>
    </div>
  );
}
