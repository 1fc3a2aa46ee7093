import { useMemo, useState } from 'react';
import { dateOfNode } from '../../base/dates';
import { localizedText } from '../../base/languages';
import { joinParts } from '../../base/text';
import { shortDay } from '../../base/time-formats';
import { STANDARD_ORDER_LABELS } from '../../content/texts/standard-order-labels';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { isUsualName, translatedTitle } from '../../model/board/shown-title';
import type { BoardDocument } from '../../model/board/types';
import {
  addProjectTask,
  addToProjectOrder,
  projectOrderOf,
  removeFromProjectOrder,
} from '../../model/categories/project-orders';
import type { ElementEntry } from '../../model/edit/element-index';
import { shownName } from '../../model/edit/naming';
import { storageBoardIds } from '../../model/edit/storage-boards';
import { toggleDone } from '../../model/element/done';
import { lastingKey } from '../../model/element/kept-refs';
import { recurrenceOf } from '../../model/element/standard-record';
import { isTask } from '../../model/element/task';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { KeptForm } from '../../ui/fields/kept-form';
import { PanelField } from '../../ui/fields/panel-field';
import { Icon, IconButton } from '../../ui/icons/icon';
import { MotifIcon } from '../../ui/icons/motif-icon';
import { CheckButton } from '../../ui/pieces/check-button';
import { Fold } from '../../ui/pieces/fold';
import { useToday } from '../../ui/use-minute';
import type { EntryActions } from './entry-card';
import { linkableElements } from './linkable-elements';

const TEXTS = {
  tasks: localizedText('Aufgaben', 'Tasks', 'Tâches', 'المهام', 'Görevler', 'Tareas'),
  materials: localizedText('Materialien', 'Materials', 'Matériaux', 'المواد', 'Malzemeler', 'Materiales'),
  addTask: localizedText(
    'Aufgabe hinzufügen',
    'Add task',
    'Ajouter une tâche',
    'إضافة مهمة',
    'Görev ekle',
    'Añadir tarea',
  ),
  saveTask: localizedText(
    'Aufgabe speichern',
    'Save task',
    'Enregistrer la tâche',
    'حفظ المهمة',
    'Görevi kaydet',
    'Guardar la tarea',
  ),
  remove: localizedText(
    'Aus dieser Ordnung entfernen',
    'Remove from this order',
    'Retirer de cet ordre',
    'إزالة من هذا الترتيب',
    'Bu düzenden çıkar',
    'Quitar de este orden',
  ),
  linkExisting: localizedText(
    'Vorhandene Elemente verknüpfen',
    'Link existing elements',
    'Relier des éléments existants',
    'ربط عناصر موجودة',
    'Var olan öğeleri bağla',
    'Vincular elementos existentes',
  ),
  search: localizedText(
    'Elemente suchen',
    'Search elements',
    'Chercher des éléments',
    'ابحث عن عناصر',
    'Öğe ara',
    'Buscar elementos',
  ),
  select: localizedText(
    'Element auswählen',
    'Select element',
    'Choisir un élément',
    'اختر عنصرًا',
    'Öğe seç',
    'Elegir un elemento',
  ),
  link: localizedText('Verknüpfen', 'Link', 'Relier', 'ربط', 'Bağla', 'Vincular'),
  check: localizedText(
    'Bitte prüfe deine Auswahl.',
    'Please check your selection.',
    'Vérifie ta sélection.',
    'يرجى التحقق من اختيارك.',
    'Lütfen seçimini kontrol et.',
    'Comprueba tu selección.',
  ),
};

interface StandardProjectPanelProps extends Pick<EntryActions, 'onTick'> {
  root: BoardDocument;
  project: ElementRef;
  members: readonly ElementEntry[];
  /** Returns whether the project took the change. */
  onChange: (operation: (root: BoardDocument) => BoardDocument) => boolean;
  onOpen: (ref: ElementRef) => void;
}

/** What belongs to a project. While it is closed, it only counts. */
export function StandardProjectPanel(props: StandardProjectPanelProps) {
  const { members } = props;
  const { p } = useLocale();
  const tasks = members.filter(isTask);
  const title = `${p(TEXTS.tasks)} ${tasks.length} · ${p(TEXTS.materials)} ${members.length - tasks.length}`;
  return (
    <Fold title={title} className="project">
      <OpenPanel {...props} />
    </Fold>
  );
}

function OpenPanel({ root, project, members, onChange, onTick, onOpen }: StandardProjectPanelProps) {
  const { p, locale } = useLocale();
  const [isWrong, setWrong] = useState(false);
  const childId = projectOrderOf(root, project).child.id;
  const report = (isDone: boolean) => {
    setWrong(!isDone);
    return isDone;
  };
  const change = (operation: (newest: BoardDocument) => BoardDocument) => report(onChange(operation));
  /** What repeats is open again at once. */
  const tick = (member: ElementEntry, name: string) =>
    report(
      onTick(
        (newest) => toggleDone(newest, member.ref),
        name,
        recurrenceOf(member) === 'none' ? undefined : STUDIO_LABELS.done,
      ),
    );
  const addTask = (form: FormData) => change((newest) => addProjectTask(newest, project, `${form.get('task')}`));
  return (
    <>
      <KeptForm name={`project-task:${lastingKey(root, project)}`} className="line" onSave={addTask}>
        <input
          className="k-input"
          name="task"
          aria-label={p(TEXTS.addTask)}
          placeholder={p(TEXTS.addTask)}
          maxLength={120}
          required
          dir="auto"
        />
        <button type="submit" className="k-tool" aria-label={p(TEXTS.saveTask)}>
          <Icon name="plus" />
        </button>
      </KeptForm>
      <ul>
        {members.map((member) => {
          const name = shownName(member.node, member.board, locale);
          return (
            <li key={member.key}>
              {isTask(member) ? (
                <CheckButton
                  label={`${p(STANDARD_ORDER_LABELS[member.node.status === 'done' ? 'reopen' : 'complete'])} · ${name}`}
                  checked={member.node.status === 'done'}
                  onChange={() => tick(member, name)}
                />
              ) : (
                <MotifIcon name={motifOf(member)} />
              )}
              <button type="button" className="what" onClick={() => onOpen(member.ref)}>
                <bdi>{name}</bdi>
              </button>
              {member.board.id !== childId && (
                <IconButton
                  name="close"
                  label={`${p(TEXTS.remove)} · ${name}`}
                  onClick={() => change((newest) => removeFromProjectOrder(newest, project, member.ref))}
                />
              )}
            </li>
          );
        })}
      </ul>
      <LinkForm
        {...{ root, project, members }}
        onLink={(ref) => change((newest) => addToProjectOrder(newest, project, ref))}
      />
      {isWrong && (
        <p className="k-wrong" role="alert">
          {p(TEXTS.check)}
        </p>
      )}
    </>
  );
}

function motifOf({ node }: ElementEntry): string {
  if (node.submapId) return 'folder';
  return node.kind === 'image' || node.kind === 'link' ? node.kind : 'document';
}

interface LinkFormProps {
  root: BoardDocument;
  project: ElementRef;
  members: readonly ElementEntry[];
  onLink: (ref: ElementRef) => boolean;
}

function LinkForm({ root, project, members, onLink }: LinkFormProps) {
  const { p, locale } = useLocale();
  const [query, setQuery] = useState('');
  const [chosen, setChosen] = useState('');
  const today = useToday();
  const offered = useMemo(
    () => linkableElements(root, [{ key: elementKey(project) }, ...members], query, locale),
    [root, project, members, query, locale],
  );
  /** What the board of an element is called, if it has a name. People see the first board and its storage boards as one. */
  const placeOf = (board: BoardDocument) => {
    const { title } = storageBoardIds(root).has(board.id) ? root : board;
    return isUsualName(title) ? '' : translatedTitle(title, locale);
  };
  const entry = offered.find(({ key }) => key === chosen);
  return (
    <form
      className="link"
      onSubmit={(event) => {
        event.preventDefault();
        if (entry && onLink(entry.ref)) setChosen('');
      }}
    >
      <PanelField label={p(TEXTS.linkExisting)}>
        <input
          type="search"
          aria-label={p(TEXTS.search)}
          placeholder={p(TEXTS.search)}
          value={query}
          onChange={(event) => {
            setQuery(event.target.value);
            setChosen('');
          }}
        />
      </PanelField>
      <div className="line">
        <label className="k-field">
          <select
            aria-label={p(TEXTS.select)}
            value={entry ? chosen : ''}
            onChange={(event) => setChosen(event.target.value)}
          >
            <option value="">{p(TEXTS.select)}</option>
            {offered.map(({ key, node, board }) => (
              <option key={key} value={key}>
                {joinParts(shownName(node, board, locale), shortDay(dateOfNode(node), today, locale), placeOf(board))}
              </option>
            ))}
          </select>
        </label>
        <button type="submit" className="k-button quiet" disabled={!entry}>
          <Icon name="plus" size={18} />
          {p(TEXTS.link)}
        </button>
      </div>
    </form>
  );
}
