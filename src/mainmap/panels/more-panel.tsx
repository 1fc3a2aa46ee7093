import { APP_VERSION } from '../../content/settings';
import { KIND_LABELS } from '../../content/texts/kinds/kind-labels';
import { MAP_LABELS, PUBLIC_MAP_LABELS } from '../../content/texts/map-labels';
import { CANVAS_LABEL } from '../../content/texts/open-map-labels';
import { SEARCH_PANEL_TEXTS } from '../../content/texts/search-panel-texts';
import { STUDIO_LABELS } from '../../content/texts/studio-labels';
import { UNDO_LABELS } from '../../content/texts/undo-labels';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { CheckField } from '../../ui/fields/check-field';
import { PanelField } from '../../ui/fields/panel-field';
import { Icon } from '../../ui/icons/icon';
import { LanguagePicker } from '../../ui/language-picker';
import { pageHistory } from '../../ui/overlay/history';
import { undoLocal } from '../operations/local-undo';
import { openSystemLine } from '../operations/places/open-line';
import { openArrange, openPanel } from '../operations/places/panels';
import { showElementsPlane } from '../operations/places/planes';
import { openCreate } from '../operations/places/search-results';
import { say } from '../operations/say';
import { useMap, useMapState } from '../state/map-context';
import type { MapHandle } from '../state/map-handle';
import { MORE_TEXTS as TEXTS } from './more-texts';
import type { ToolPanelId } from './panel-ids';
import { importAddress } from './search/use-map-search';
import { type ToolAction, ToolsPanel } from './tools-panel';

interface MoreAction extends Omit<ToolAction, 'onClick'> {
  run(map: MapHandle): unknown;
}

/** Everything else that one does with the map, and the settings. */
export function MorePanel() {
  const map = useMap();
  const canUndo = useMapState(({ undoAvailable }, host) => undoAvailable || host.canUndo);
  const canRedo = useMapState((_state, host) => host.canRedo);
  const actions = useActions({ canUndo, canRedo });
  return (
    <ToolsPanel actions={actions.map(({ run, ...action }) => ({ ...action, onClick: () => void run(map) }))}>
      <Settings />
    </ToolsPanel>
  );
}

function useActions({ canUndo, canRedo }: { canUndo: boolean; canRedo: boolean }): readonly MoreAction[] {
  const { p } = useLocale();
  const opens = (panel: ToolPanelId) => ({ run: (map: MapHandle) => openPanel(map, panel) });
  const close = ({ store }: MapHandle) => store.setState({ toolPanel: null });
  const arrange = p(TEXTS.arrange);
  const content = p(TEXTS.content);
  const help = p(TEXTS.help);
  return [
    { id: 'pages', label: p(TEXTS.pages), icon: 'order', group: arrange, run: openArrange },
    {
      id: 'element',
      label: p(TEXTS.element),
      icon: 'design',
      group: arrange,
      run: ({ store }) => store.setState({ toolPanel: null, designPicking: true }),
    },
    {
      id: 'appearance',
      label: p(TEXTS.appearance),
      icon: 'settings',
      group: arrange,
      run: (map) => openSystemLine(map, '@order-design'),
    },
    {
      id: 'canvas',
      label: p(CANVAS_LABEL),
      icon: 'draw',
      group: arrange,
      run: (map) => {
        close(map);
        pageHistory.afterStep(() => map.host().onCanvas());
      },
    },
    { id: 'profile', label: 'Me', icon: 'profile', group: arrange, ...opens('profile') },
    { id: 'add', label: p(TEXTS.add), icon: 'plus', group: content, run: openCreate },
    {
      id: 'website',
      label: p(SEARCH_PANEL_TEXTS.import),
      icon: 'link',
      group: content,
      run: (map) => importAddress(map, ''),
    },
    { id: 'export', label: p(TEXTS.export), icon: 'download', group: content, run: exportProject },
    {
      id: 'import',
      label: p(TEXTS.import),
      icon: 'document',
      group: content,
      run: (map) => {
        close(map);
        map.host().onImport();
      },
    },
    { id: 'public', label: p(PUBLIC_MAP_LABELS.share), icon: 'share', group: content, ...opens('public') },
    { id: 'filter', label: p(PUBLIC_MAP_LABELS.filter), icon: 'filter', group: content, run: openFilter },
    {
      id: 'guide',
      label: 'Tutorial',
      icon: 'guide',
      group: help,
      run: (map) => {
        close(map);
        map.host().onStartTutorial?.();
      },
    },
    { id: 'learn', label: p(TEXTS.learn), icon: 'learning', group: help, ...opens('learn') },
    {
      id: 'dictionary',
      label: 'Ruv · Dictra',
      description: p(KIND_LABELS.search),
      icon: 'book',
      group: help,
      ...opens('search'),
    },
    { id: 'account', label: p(SEARCH_PANEL_TEXTS.account), icon: 'profile', group: help, ...opens('account') },
    { id: 'undo', label: p(WORDS.undo), icon: 'undo', group: help, disabled: !canUndo, run: undoLocal },
    {
      id: 'redo',
      label: p(UNDO_LABELS.redo),
      icon: 'redo',
      group: help,
      disabled: !canRedo,
      run: (map) => map.host().onRedo(),
    },
  ];
}

/** Shows the plane of the public elements, so that closing the filter leads to what it has found. */
function openFilter(map: MapHandle): void {
  if (map.store.getState().level !== 2) showElementsPlane(map);
  openPanel(map, 'filter');
}

async function exportProject(map: MapHandle): Promise<void> {
  const outcome = await map
    .host()
    .onExport()
    .catch(() => undefined);
  say(outcome ? STUDIO_LABELS.saved : MAP_LABELS.error);
}

function Settings() {
  const map = useMap();
  const { p } = useLocale();
  const motion = useMapState((_state, host) => host.motion);
  const worlds = useMapState((_state, host) => host.worlds);
  const rootId = useMapState((_state, { rootBoard }) => rootBoard.id);
  const leave = (action: () => void) => {
    map.store.setState({ toolPanel: null });
    action();
  };
  return (
    <>
      <CheckField label={p(TEXTS.motion)} checked={motion} onChange={(moves) => map.host().onMotion(moves)} />
      <LanguagePicker />
      {worlds.length > 0 && (
        <PanelField label={p(TEXTS.worlds)}>
          <select value={rootId} onChange={({ target }) => leave(() => map.host().onSwitchWorld(target.value))}>
            {worlds.map(({ id, title }) => (
              <option key={id} value={id}>
                {title || 'Me'}
              </option>
            ))}
          </select>
        </PanelField>
      )}
      <button type="button" className="k-button quiet" onClick={() => leave(() => map.host().onNewWorld())}>
        <Icon name="plus" size={20} /> {p(TEXTS.newWorld)}
      </button>
      <small>Korvo Ruv · {APP_VERSION.version}</small>
    </>
  );
}
