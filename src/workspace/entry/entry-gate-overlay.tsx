import { useRef } from 'react';
import { createPortal } from 'react-dom';
import { OWN_SITE_COVER } from '../../model/catalogue/own-site';
import { resolveAssetUrl } from '../../shell/files/assets';
import { darkPaper } from '../../ui/dark-paper';
import { useFolding } from '../../ui/motion/use-folding';
import { closeTopmost } from '../../ui/overlay/layers';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { EntryPage } from './entry-page';

/** The picture of the maker's web site among the person's elements. */
const HOMEPAGE_TARGET_SELECTOR = '[data-elements-entry-target="homepage"]';

/** Shows the entry page over the workspace. It grows out of its tile, and a pinch or any way back folds it again. */
export function EntryGateOverlay({ onClose }: { onClose(): void }) {
  const surface = useRef<HTMLDialogElement>(null);
  const { isFolding, fold, unfold } = useFolding({
    surface,
    faces: HOMEPAGE_TARGET_SELECTOR,
    canPinch: () => true,
    onFolded: onClose,
  });
  useOverlay({
    open: !isFolding,
    onClose: fold,
    source: 'korvo:homepage',
    history: 'korvoHomepage',
    surface,
    onOpened() {
      if (surface.current!.open) return;
      surface.current!.showModal();
      unfold();
    },
  });
  return createPortal(
    <dialog
      ref={surface}
      className="k k-place k-screen entry-gate"
      aria-label="Korvo Ruv"
      data-plane="atlas"
      {...darkPaper('atlas')}
      data-folding={isFolding || undefined}
      data-kfw-no-gesture
      onCancel={(event) => {
        event.preventDefault();
        closeTopmost();
      }}
    >
      <EntryPage onBack={fold} />
      <img className="reveal" src={resolveAssetUrl(OWN_SITE_COVER)} alt="" />
    </dialog>,
    document.body,
  );
}
