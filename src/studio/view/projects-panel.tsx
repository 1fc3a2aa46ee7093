import { useState } from 'react';
import { localDateOf } from '../../base/dates';
import { dateLanguage, type Locale } from '../../base/languages';
import { countedElements } from '../../content/texts/kinds/counted-elements';
import { studioLabel } from '../../content/texts/studio-labels';
import { UNDO_LABELS } from '../../content/texts/undo-labels';
import { WORDS } from '../../content/texts/words';
import { translatedTitle } from '../../model/board/shown-title';
import type { CardsOnBoard } from '../../model/canvas/new-cards';
import { renameBoard } from '../../model/element/rename-node';
import { useLocale } from '../../shell/language/locale';
import { ProgramsScreen } from '../../tools';
import { changeProject } from '../../ui/change-project';
import { PanelField } from '../../ui/fields/panel-field';
import { selectUsualName } from '../../ui/fields/select-text';
import { TextInput } from '../../ui/fields/text-input';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { LanguagePicker } from '../../ui/language-picker';
import { lazyScreen } from '../../ui/lazy-screen';
import { pageHistory } from '../../ui/overlay/history';
import { Sheet } from '../../ui/overlay/sheet';
import { Row } from '../../ui/pieces/row';
import { useToday } from '../../ui/use-minute';
import { showOnCanvas } from '../core/show-on-canvas';
import { ExportPanel } from './export-panel';
import { Inert } from './inert';
import { PROJECTS_LABELS } from './projects-labels';
import { useStudio, useStudioState } from './studio-context';

const CanvasProjects = lazyScreen(() => import('../panels/canvas-projects').then((module) => module.CanvasProjects));

/** The panel with the open project and the list of all others. */
export function ProjectsPanel({ open, onClose }: { open: boolean; onClose(): void }) {
  const { locale } = useLocale();
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={studioLabel('boards', locale)}
      footer={<ProjectsFooter />}
      className="vx-panel"
      long
      side
    >
      <ProjectsContent onClose={onClose} />
    </Sheet>
  );
}

function ProjectsContent({ onClose }: { onClose(): void }) {
  const isCanvas = useStudioState(({ viewMode }) => viewMode === 'canvas');
  return (
    <Inert inert={useStudioState(({ tasks }) => tasks > 0)}>
      <div className="projects">
        <OpenProject onClose={onClose} />
        {isCanvas && <CanvasProjects onClose={onClose} />}
        <OtherProjects />
        <AppSettings />
      </div>
    </Inert>
  );
}

function OpenProject({ onClose }: { onClose(): void }) {
  const { locale, p } = useLocale();
  const { store, projects, host } = useStudio().studio;
  const { root, saveState, history } = useStudioState((state) => state);
  const [shown, show] = useState<{ panel: 'export' | 'programs'; of: string }>();
  // Sub-panels close when another project opens.
  const panel = shown?.of === root.id ? shown.panel : undefined;
  const close = () => show(undefined);
  const board = store.getBoard();
  const showCards = (cards: CardsOnBoard) => {
    close();
    onClose();
    pageHistory.afterStep(() => showOnCanvas(store, cards));
  };
  return (
    <div className="open-project">
      <PanelField label={studioLabel('openProject', locale)}>
        <TextInput
          key={board.id}
          value={translatedTitle(board.title, locale)}
          maxLength={120}
          placeholder={studioLabel('untitled', locale)}
          onFocus={selectUsualName}
          onChange={(title) =>
            changeProject(host, (newest) => renameBoard(newest, board.id, title), { undoKey: 'title' }) !== undefined
          }
        />
      </PanelField>
      <div className="state">
        <span className="k-save" data-state={saveState}>
          {studioLabel(saveState, locale)}
        </span>
        <time className="k-small" dateTime={root.updatedAt}>
          {changedAt(root.updatedAt, useToday(), locale)}
        </time>
        <IconButton name="undo" label={p(WORDS.undo)} disabled={!history.past.length} onClick={store.undo} />
        <IconButton name="redo" label={p(UNDO_LABELS.redo)} disabled={!history.future.length} onClick={store.redo} />
      </div>
      <div className="tools">
        <button type="button" className="vx-action-element" onClick={() => void projects.openCopy(store.getBoard())}>
          <Icon name="duplicate" />
          {p(PROJECTS_LABELS.duplicateWorld)}
        </button>
        <button type="button" className="vx-action-element" onClick={() => show({ panel: 'export', of: root.id })}>
          <Icon name="download" />
          {p(PROJECTS_LABELS.export)}
        </button>
        <button type="button" className="vx-action-element" onClick={() => show({ panel: 'programs', of: root.id })}>
          <MotifIcon name="code" />
          {p(PROJECTS_LABELS.programs)}
        </button>
      </div>
      <ExportPanel open={panel === 'export'} onClose={close} />
      {panel === 'programs' && <ProgramsScreen {...host} onClose={close} onShow={showCards} />}
    </div>
  );
}

function OtherProjects() {
  const { locale, p } = useLocale();
  const { projects } = useStudio().studio;
  const today = useToday();
  const openId = useStudioState(({ root }) => root.id);
  const others = useStudioState((state) => state.projects).filter(({ id, isTemplate }) => id !== openId && !isTemplate);
  if (others.length === 0) return null;
  return (
    <section>
      <h3>{p(PROJECTS_LABELS.otherProjects)}</h3>
      <ul className="k-list">
        {others.map(({ id, title, count, updatedAt }) => (
          <Row
            key={id}
            title={title}
            note={`${countedElements(count, locale)} · ${changedAt(updatedAt, today, locale)}`}
            onClick={() => void projects.switchProject(id)}
          />
        ))}
      </ul>
    </section>
  );
}

function AppSettings() {
  const { p } = useLocale();
  const { onFullscreen } = useStudio();
  return (
    <section>
      <div className="app">
        <LanguagePicker />
        <IconButton name="fullscreen" label={p(PROJECTS_LABELS.fullscreen)} onClick={onFullscreen} />
      </div>
      <p className="k-small">{p(PROJECTS_LABELS.local)}</p>
    </section>
  );
}

function ProjectsFooter() {
  const { p } = useLocale();
  const { studio, onImport } = useStudio();
  return (
    <Inert inert={useStudioState(({ tasks }) => tasks > 0)}>
      <button type="button" className="k-button main" onClick={() => void studio.projects.openNew()}>
        <Icon name="plus" />
        {p(PROJECTS_LABELS.newBoard)}
      </button>
      <button type="button" className="k-button quiet" onClick={onImport}>
        <Icon name="upload" />
        {p(PROJECTS_LABELS.import)}
      </button>
    </Inert>
  );
}

/** Today's time, since copies of a project have the same name; otherwise the day, with the year if it isn't the current one. */
function changedAt(time: string, today: string, locale: Locale): string {
  const date = new Date(time);
  const day = localDateOf(date);
  if (day === today) {
    return date.toLocaleTimeString(dateLanguage(locale), { timeStyle: 'short' });
  }
  const year = day.slice(0, 4) === today.slice(0, 4) ? undefined : 'numeric';
  return date.toLocaleDateString(dateLanguage(locale), { day: 'numeric', month: 'long', year });
}
