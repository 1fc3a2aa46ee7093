import { SEARCH_PANEL_TEXTS } from '../../../content/texts/search-panel-texts';
import { useLocale } from '../../../shell/language/locale';
import { hasNativeBridge } from '../../../shell/native/bridge';
import { MotifIcon } from '../../../ui/icons/motif-icon';
import { Row } from '../../../ui/pieces/row';
import { openItem } from '../../items/find-item';
import { pushMapHistory } from '../../operations/map-history';
import { addFiles } from '../../operations/tiles/add-node';
import { createFromSelfCreate } from '../../operations/tiles/self-create';
import { closedLine } from '../../operations/view-steps';
import { useMap, useMapState } from '../../state/map-context';
import { SEARCH_TEXTS } from '../search/search-texts';
import { importAddress } from '../search/use-map-search';
import { keepDraft } from './quick-add-draft';
import { type AddedFile, KindChoice, QuickAddForm } from './quick-add-form';

/** Everything that a person can add. What was typed before goes into the form of whichever kind is chosen. */
export function CreateChoices({ onWrite }: { onWrite(): void }) {
  const map = useMap();
  const { p, locale } = useLocale();
  const level = useMapState((state) => state.level);
  const isProfile = useMapState((state, host) => openItem(state, host)?.system === 'profile');
  const showApps = () => {
    map.store.setState({ ...closedLine, toolPanel: null, folderPath: ['apps'] });
    pushMapHistory(map);
  };
  const pickFiles = (kind: AddedFile) => {
    addFiles(map, kind);
    map.store.setState({ toolPanel: null });
  };
  return (
    <KindChoice
      mediaOnly={isProfile}
      onKind={(kind) => {
        keepDraft(map, { name: '', body: '', ...map.store.getState().quickAdd, kind });
        onWrite();
      }}
      onApps={level === 0 && !isProfile && hasNativeBridge() ? showApps : undefined}
      onFiles={pickFiles}
    >
      <Row
        title={p(SEARCH_PANEL_TEXTS.import)}
        lang={locale}
        start={<MotifIcon name="link" />}
        onClick={() => importAddress(map, '')}
      />
      <Row
        title={p(SEARCH_TEXTS.importPack)}
        lang={locale}
        start={<MotifIcon name="import" />}
        onClick={() => map.host().onImport()}
      />
    </KindChoice>
  );
}

/** Makes an element by hand. What was typed stays until it is an element, also after a reload. */
export function CreateByHand({ onBack }: { onBack(): void }) {
  const map = useMap();
  const draft = useMapState(({ quickAdd }) => quickAdd);
  return (
    draft && (
      <QuickAddForm
        draft={draft}
        onDraft={(changed) => keepDraft(map, changed)}
        onBack={onBack}
        onCreate={({ kind, name, body }) => {
          if (createFromSelfCreate(map, { kind, text: name, body, url: '' })) keepDraft(map, null);
        }}
      />
    )
  );
}
