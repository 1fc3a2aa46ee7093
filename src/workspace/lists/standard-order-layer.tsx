import { useRef, useState } from 'react';
import {
  STANDARD_ORDER_KEYS,
  type StandardOrderKey,
  standardScopeKey,
} from '../../content/categories/standard-order-keys';
import { standardOrderDefinition } from '../../content/categories/standard-orders';
import { WORDS } from '../../content/texts/words';
import { AppsSheet, StandardOrderScreen } from '../../mainmap';
import { ensureMagazineElement } from '../../model/catalogue-import/keep-magazine';
import type { ElementRef } from '../../model/records/element-ref';
import { useLocale } from '../../shell/language/locale';
import { changeProject } from '../../ui/change-project';
import { useDroppedFiles } from '../../ui/files/dropped-files';
import { Icon } from '../../ui/icons/icon';
import { Modal } from '../../ui/overlay/modal';
import type { FileIntake } from '../intake/use-file-intake';
import type { LeftList, WorkspacePageProps } from '../page-props';
import './lists.css';

interface StandardOrderLayerProps
  extends Pick<WorkspacePageProps, 'root' | 'getRoot' | 'onDocumentChange'>,
    Pick<FileIntake, 'pickFiles' | 'takeFiles'> {
  order: StandardOrderKey;
  /** Of the colour that the person has chosen for this plane. */
  tone: 'dark' | 'light';
  onOrder(order: StandardOrderKey): void;
  /** How the person left the list, if they come back to it after a reload. */
  left?: LeftList;
  onOpen(ref: ElementRef, left: LeftList): void;
  /** They have chosen to see something else since, so that a reload has to forget that. */
  onForget(): void;
  onMagazine(): void;
  onMessenger(): void;
  onCatalogue(): void;
  onClose(): void;
}

/** The lists with a button for files, which can also be dropped there. */
const TAKES_FILES: ReadonlySet<StandardOrderKey> = new Set(['inbox', 'files', 'media']);

/** One of the built-in lists over the whole page, as the main map shows it. */
export function StandardOrderLayer(props: StandardOrderLayerProps) {
  const { root, getRoot, onDocumentChange, pickFiles, takeFiles, order, tone, left } = props;
  const { onOrder, onOpen, onForget, onMagazine, onMessenger, onCatalogue, onClose } = props;
  const { locale, p } = useLocale();
  const [plane, setPlane] = useState(left?.plane ?? 'order');
  const [inboxView, setInboxView] = useState(left?.inboxView ?? 'all');
  const [addsApps, setAddsApps] = useState(false);
  const project = { getRoot, onDocumentChange };
  const header = useRef<HTMLElement>(null);
  const material = order === 'media' ? 'media' : undefined;
  useDroppedFiles(header, (files) => void takeFiles(files, material));
  return (
    <Modal
      open
      onClose={onClose}
      history={false}
      className="k k-place k-screen standard-order-layer"
      label={standardOrderDefinition(order, locale)!.title}
      data-plane="order"
      data-tone={tone}
    >
      <header ref={TAKES_FILES.has(order) ? header : undefined} className="k-beside-clock">
        <button type="button" className="k-button" onClick={onClose}>
          <Icon name="return" />
          {p(WORDS.back)}
        </button>
      </header>
      <StandardOrderScreen
        key={`${order} ${plane}`}
        {...{ root, project, plane, onMessenger }}
        categoryKey={order}
        globalView={inboxView}
        onGlobalViewChange={(view) => {
          setInboxView(view);
          onForget();
        }}
        place={left?.plane === plane ? left.place : undefined}
        onForget={onForget}
        onOpen={(ref, place) => onOpen(ref, { plane, inboxView, place })}
        onImport={(kind) => void pickFiles(material, undefined, kind === 'file' ? undefined : `${kind}/*`)}
        onPublicCatalogue={onCatalogue}
        onApps={() => setAddsApps(true)}
        onSittra={onMagazine}
        onCollectSittra={() =>
          void changeProject(project, (newest) => ensureMagazineElement(newest, false, standardScopeKey(order)))
        }
        onNavigate={(target) => {
          if (target === 'order' || target === 'elements') {
            setPlane(target);
            return onForget();
          }
          const next = STANDARD_ORDER_KEYS[STANDARD_ORDER_KEYS.indexOf(order) + (target === 'next' ? 1 : -1)];
          if (next) onOrder(next);
        }}
      />
      {addsApps && <AppsSheet {...{ root, project }} onClose={() => setAddsApps(false)} />}
    </Modal>
  );
}
