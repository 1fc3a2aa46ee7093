import { useEffect, useRef, useState } from 'react';
import { generateId } from '../../base/ids';
import { freeName } from '../../base/text';
import { EDITOR_LABELS } from '../../content/texts/editor-labels';
import type { CardsOnBoard } from '../../model/canvas/new-cards';
import { PROJECT_LIMITS, type ProjectProgram } from '../../model/graph/project-records';
import { changePrograms, storedPrograms } from '../../model/script/stored-programs';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { IconButton } from '../../ui/icons/icon';
import { useMediaQuery } from '../../ui/media-query';
import { showNotice } from '../../ui/notices/notices';
import { Modal } from '../../ui/overlay/modal';
import type { ProjectAccess } from '../../ui/project-access';
import { PAGE_BEFORE, type Page } from './page';
import { ProgramDesk } from './program-desk';
import { ProgramList } from './program-list';
import { HELP_TEXTS, PROGRAM_TEXTS } from './texts';
import { useDone } from './use-done';
import './programs.css';

interface ProgramsScreenProps extends ProjectAccess {
  onClose(): void;
  /** Shows what a program has made. */
  onShow(cards: CardsOnBoard): void;
}

/** The programs of the project: a list, an editor and a preview. */
export function ProgramsScreen({ onClose, onShow, ...host }: ProgramsScreenProps) {
  const { p } = useLocale();
  const notifyDone = useDone();
  const isWide = useMediaQuery('(min-width: 900px)');
  const panes = useRef<HTMLDivElement>(null);
  const nameField = useRef<HTMLInputElement>(null);
  const [page, setPage] = useState<Page>('list');
  const [chosenId, setChosenId] = useState<string>();
  const [namings, setNamings] = useState(0);

  const programs = storedPrograms(host.getRoot());
  const program = programs.find(({ id }) => id === chosenId) ?? programs[0];
  const inSight = program ? page : 'list';

  const back = () => {
    if (inSight === 'list' || (isWide && inSight !== 'help')) onClose();
    else setPage(PAGE_BEFORE[inSight]);
  };

  useEffect(() => {
    const focused = document.activeElement;
    // The focused element was on a page that is hidden now.
    if (inSight && (focused === document.body || !focused?.checkVisibility())) {
      panes.current?.querySelector<HTMLElement>('.pane:not([hidden])')?.focus();
    }
  }, [inSight]);

  useEffect(() => {
    if (namings > 0) nameField.current?.select();
  }, [namings]);

  const open = (id: string) => {
    setChosenId(id);
    setPage('text');
  };

  const create = () => {
    if (programs.length >= PROJECT_LIMITS.programs) {
      showNotice({ text: p(PROGRAM_TEXTS.full) });
      return;
    }
    const added = {
      id: generateId(),
      title: freeName(
        p(PROGRAM_TEXTS.create),
        programs.map(({ title }) => title),
      ),
      source: '',
    };
    if (changeProject(host, (root) => changePrograms(root, (all) => [...all, added]))) open(added.id);
  };

  const remove = ({ id, title }: ProjectProgram) => {
    const removed = changeProject(host, (root) => changePrograms(root, (all) => all.filter((one) => one.id !== id)));
    if (removed) notifyDone(PROGRAM_TEXTS.removed, title, removed.step);
  };

  const titles = {
    list: PROGRAM_TEXTS.programs,
    text: PROGRAM_TEXTS.program,
    help: HELP_TEXTS.blocks,
    preview: PROGRAM_TEXTS.preview,
  };
  return (
    <Modal
      open
      onClose={back}
      source="korvo:programs"
      className="k k-screen programs"
      label={p(PROGRAM_TEXTS.programs)}
    >
      <header className="k-beside-clock">
        <IconButton name="return" label={p(EDITOR_LABELS.back)} onClick={back} />
        <h1 className="k-h4">{p(isWide ? titles.list : titles[inSight])}</h1>
      </header>
      <div ref={panes} className="panes">
        <section
          className="pane list"
          tabIndex={-1}
          hidden={!isWide && inSight !== 'list'}
          aria-label={p(PROGRAM_TEXTS.programs)}
        >
          <ProgramList
            programs={programs}
            currentId={isWide ? program?.id : undefined}
            isMain={!isWide || !program}
            onOpen={open}
            onCreate={create}
            onRename={(id) => {
              open(id);
              setNamings((count) => count + 1);
            }}
            onRemove={remove}
          />
        </section>
        {program && (
          <ProgramDesk
            key={program.id}
            host={host}
            program={program}
            page={inSight}
            isWide={isWide}
            onPage={setPage}
            nameField={nameField}
            onShow={onShow}
          />
        )}
      </div>
    </Modal>
  );
}
