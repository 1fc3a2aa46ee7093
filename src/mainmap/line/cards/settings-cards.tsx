import { MAP_LABELS } from '../../../content/texts/map-labels';
import { translatedTitle } from '../../../model/board/shown-title';
import { renameBoard } from '../../../model/element/rename-node';
import { useLocale } from '../../../shell/language/locale';
import { changeProject } from '../../../ui/change-project';
import { CheckField } from '../../../ui/fields/check-field';
import { PanelField } from '../../../ui/fields/panel-field';
import { TextInput } from '../../../ui/fields/text-input';
import { UndoRedoButtons } from '../../../ui/fields/undo-redo-buttons';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { LanguagePicker } from '../../../ui/language-picker';
import { say } from '../../operations/say';
import { useMap, useMapState } from '../../state/map-context';
import { LINE_LABELS } from '../line-labels';

/** How the map behaves. */
export function SettingsCard() {
  const { p } = useLocale();
  const { motion, onMotion, onExport, onUndo, onRedo, canUndo, canRedo } = useMapState((_state, props) => props);
  return (
    <div className="k-card" data-vx-control>
      <MotifIcon name="settings" className="l" />
      <CheckField label={p(LINE_LABELS.motion)} checked={motion} onChange={onMotion} />
      <LanguagePicker />
      <button
        type="button"
        className="k-button quiet"
        onClick={() => void onExport().catch(() => say(MAP_LABELS.error))}
      >
        {p(LINE_LABELS.export)}
      </button>
      <UndoRedoButtons {...{ onUndo, onRedo, canUndo, canRedo }} />
      <p className="k-small">{p(MAP_LABELS.gestureHelp)}</p>
    </div>
  );
}

/** The name of the order on show, and the person's other projects. */
export function DocumentsCard() {
  const map = useMap();
  const { p, locale } = useLocale();
  const { board, trail, worlds, onImport, onNewWorld, onSwitchWorld } = useMapState((_state, props) => props);
  const rename = (title: string) =>
    changeProject(map.host(), (root) => renameBoard(root, board.id, title), { undoKey: `title:${board.id}` }) !==
    undefined;
  return (
    <div className="k-card" data-vx-control>
      <MotifIcon name="order" className="l" />
      <PanelField label={p(LINE_LABELS.board)}>
        <TextInput key={board.id} maxLength={120} value={translatedTitle(board.title, locale)} onChange={rename} />
      </PanelField>
      <button type="button" className="k-button quiet" onClick={onImport}>
        {p(LINE_LABELS.importProject)}
      </button>
      <button type="button" className="k-button quiet" onClick={onNewWorld}>
        {p(LINE_LABELS.newBoard)}
      </button>
      <ul className="k-list">
        {worlds.map(({ id, title }) => (
          <li key={id}>
            <button
              type="button"
              className="k-row"
              aria-pressed={id === trail[0]?.id}
              onClick={() => onSwitchWorld(id)}
            >
              <span dir="auto">{title}</span>
            </button>
          </li>
        ))}
      </ul>
    </div>
  );
}
