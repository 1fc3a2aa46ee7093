import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { useLocale } from '../../../shell/language/locale';
import { hasNativeBridge } from '../../../shell/native/router';
import { Icon } from '../../../ui/icons/icon';
import { openItem } from '../../items/find-item';
import { pushMapHistory } from '../../operations/map-history';
import { addFiles } from '../../operations/tiles/open-element';
import { createFromSelfCreate } from '../../operations/tiles/self-create';
import { closedLine } from '../../operations/view-steps';
import { useMap, useMapState } from '../../state/map-context';
import { importAddress } from '../search/use-map-search';
import { keepDraft, type QuickAddDraft } from './quick-add-draft';
import { type AddedFile, QuickAddForm } from './quick-add-form';

/** Makes an element by hand. What was typed stays until it is an element, also after a reload. */
export function SelfCreatePanel() {
  const map = useMap();
  const { p } = useLocale();
  const draft = useMapState(({ quickAdd }) => quickAdd);
  const level = useMapState((state) => state.level);
  const isProfile = useMapState((state, host) => openItem(state, host)?.system === 'profile');
  const keep = (changed: QuickAddDraft | null) => keepDraft(map, changed);
  const showApps = () => {
    map.store.setState({ ...closedLine, toolPanel: null, folderPath: ['apps'] });
    pushMapHistory(map);
  };
  const pickFiles = (kind: AddedFile) => {
    addFiles(map, kind);
    map.store.setState({ toolPanel: null });
  };
  return (
    <>
      {!draft && (
        <button type="button" className="k-button quiet" onClick={() => importAddress(map, '')}>
          {p(SEARCH_PANEL_TEXTS.import)} <Icon name="open" size={20} />
        </button>
      )}
      <QuickAddForm
        draft={draft}
        onDraft={keep}
        mediaOnly={isProfile}
        onApps={level === 0 && !isProfile && hasNativeBridge() ? showApps : undefined}
        onFiles={pickFiles}
        onCreate={({ kind, name, body }) => {
          if (createFromSelfCreate(map, { kind, text: name, body, url: '' })) keep(null);
        }}
      />
    </>
  );
}
