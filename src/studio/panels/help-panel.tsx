import { SITE_ORIGIN } from '../../content/settings';
import { useLocale } from '../../shell/language/locale';
import { Icon } from '../../ui/icons/icon';
import { SafeLink } from '../../ui/links/safe-link';
import { CANVAS_LABELS as C } from '../canvas/canvas-labels';
import { openPanel } from '../canvas/commands/panels';
import { startCanvasTutorial } from '../canvas/commands/tutorial';
import { useCanvas } from '../canvas/use-canvas';
import { PROJECTS_LABELS } from '../view/projects-labels';

export function HelpPanel() {
  const canvas = useCanvas();
  const { locale, p } = useLocale();
  return (
    <div className="vx-help">
      <button type="button" className="k-button main" onClick={() => void startCanvasTutorial(canvas)}>
        {p(C.tutorial)}
      </button>
      <div className="vx-help-brand">
        <h3>Korvo Ruv</h3>
        <p>{p(C.helpText)}</p>
        <p className="vx-shortcuts">{p(C.shortcuts)}</p>
        <p className="k-small">{p(PROJECTS_LABELS.local)}</p>
        <p className="k-small">{p(C.mediaHint)}</p>
      </div>
      <button type="button" className="k-button quiet" onClick={() => openPanel(canvas, 'templates')}>
        <Icon name="templates" />
        {p(C.templates)}
      </button>
      <SafeLink href={`${SITE_ORIGIN}/docs?lang=${locale}`} className="k-button quiet">
        {p(C.docs)}
        <Icon name="open" size={18} />
      </SafeLink>
      <SafeLink href={`${SITE_ORIGIN}/entdecken/metamodell`} className="k-button quiet">
        {p(C.metamodel)}
        <Icon name="open" size={18} />
      </SafeLink>
    </div>
  );
}
