import { BOARD_TEMPLATES } from '../../content/templates/templates';
import { countedElements } from '../../content/texts/kinds/counted-elements';
import { BOARD_TEMPLATE_IDS, type BoardTemplateId } from '../../content/texts/studio-texts';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { Row } from '../../ui/pieces/row';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { newProjectFromTemplate, openOwnTemplate, saveAsTemplate } from '../canvas/commands/templates';
import { useCanvas } from '../canvas/use-canvas';
import { useStudioState } from '../view/studio-context';

/** What a new project can begin with. */
export function TemplatesPanel() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  const own = useStudioState(({ projects }) => projects).filter(({ isTemplate }) => isTemplate);
  return (
    <>
      <p className="k-small">{p(C.templateHint)}</p>
      <div className="vx-template-gallery">
        {BOARD_TEMPLATE_IDS.map((id, index) => (
          <button key={id} type="button" onClick={() => void newProjectFromTemplate(canvas, id)}>
            <TemplateArt id={id} />
            <span>{p(id === 'empty' ? C.empty : BOARD_TEMPLATES[id].title)}</span>
            <small className="k-num">{String(index + 1).padStart(2, '0')}</small>
          </button>
        ))}
      </div>
      {own.length > 0 && (
        <>
          <h3>{p(C.customTemplates)}</h3>
          <ul className="k-list vx-world-list">
            {own.map(({ id, title, count }) => (
              <Row
                key={id}
                title={title}
                note={countedElements(count, locale)}
                onClick={() => void openOwnTemplate(canvas, id)}
              />
            ))}
          </ul>
        </>
      )}
    </>
  );
}

/** A picture, or three marks that lie as the template's cards do. */
function TemplateArt({ id }: { id: BoardTemplateId }) {
  const hasPicture = id === 'starter' || id === 'moodboard';
  return (
    <span className={`vx-template-art vx-template-${id}`}>
      {id === 'empty' && <Icon name="plus" />}
      {hasPicture && <img src={resolveAssetUrl('/plexa/assets/idea-world.png')} alt="" />}
      {id !== 'empty' && !hasPicture && (
        <>
          <i />
          <i />
          <i />
        </>
      )}
    </span>
  );
}

export function TemplatesFooter() {
  const canvas = useCanvas();
  const { p } = useLocale();
  const isBusy = useStudioState(({ tasks }) => tasks > 0);
  return (
    <button
      type="button"
      className="k-button quiet"
      data-once
      disabled={isBusy}
      onClick={() => void saveAsTemplate(canvas)}
    >
      <Icon name="templates" />
      {p(C.saveTemplate)}
    </button>
  );
}
