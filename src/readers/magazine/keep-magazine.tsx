/*
 * Lets a person file the magazine, put it on the home page, plan it, take it offline or download
 * it. One state value decides whether the menu, the date dialog or neither is open, and one notice
 * tells how the last action ended. The actions passed through `run` share the same course: clear
 * the notice, wait, then close and confirm, or report the failure. `onOffline` and the download
 * link bypass it and so give no notice here.
 */
import { useRef, useState } from 'react';
import { timeOf, utcText } from '../../base/dates';
import { fillText } from '../../base/text';
import { MAGAZINE_PDF_PATH } from '../../content/library/magazine';
import { resolveAssetUrl } from '../../shell/files/assets';
import { useLocale } from '../../shell/language/locale';
import { FormFoot } from '../../ui/fields/form-foot';
import { KeptForm } from '../../ui/fields/kept-form';
import { IconButton } from '../../ui/icons/icon';
import { Dialog } from '../../ui/overlay/dialog';
import { Menu, MenuItem } from '../../ui/overlay/menu';
import type { MagazineReaderProps } from '../reader-props';
import { MAGAZINE_LABELS } from './magazine-texts';

type KeepMagazineProps = Pick<
  MagazineReaderProps,
  'onOrder' | 'onHome' | 'onSchedule' | 'onOffline' | 'categoryName' | 'collected'
>;

/** Buttons to keep the magazine: in the order, on the home page, offline or with a reminder. */
export function KeepMagazine({ onOrder, onHome, onSchedule, onOffline, categoryName, collected }: KeepMagazineProps) {
  const { p } = useLocale();
  const button = useRef<HTMLSpanElement>(null);
  // A single value for both overlays, so the menu and the date dialog can't be open together.
  const [open, setOpen] = useState<'menu' | 'date'>();
  const [notice, setNotice] = useState('');

  // Takes plain and async actions alike: a throw inside the call and a rejected promise both end
  // in the catch. After a failure `open` stays as it was, so a menu kept open shows the message
  // and the person can try again.
  const run = async (action: () => unknown) => {
    setNotice('');
    try {
      await action();
      setOpen(undefined);
      setNotice(p(MAGAZINE_LABELS.done));
    } catch {
      setNotice(p(MAGAZINE_LABELS.failed));
    }
  };
  const showMenu = () => {
    setNotice('');
    setOpen('menu');
  };
  // Returns false and leaves the dialog open when the field holds no readable date. Otherwise the
  // dialog closes before `onSchedule` has settled, so the outcome appears beside the button.
  const schedule = (form: FormData): boolean => {
    const time = timeOf(`${form.get('at')}`);
    if (Number.isNaN(time)) return false;
    setOpen(undefined);
    void run(() => onSchedule(utcText(time)));
    return true;
  };
  // Placed inside the menu while that is open and beside the button otherwise, so the status is in
  // the page once.
  const said = (
    <p className="notice k-small" role="status">
      {notice}
    </p>
  );

  // `collected` has three cases. False files at once without a menu, so `aria-expanded` is left
  // out. True and undefined both open the menu and differ in the icon alone.
  return (
    <>
      <span ref={button}>
        <IconButton
          name={collected ? 'more' : 'plus'}
          label={p(MAGAZINE_LABELS.keep)}
          aria-expanded={collected === false ? undefined : open === 'menu'}
          onClick={() => (collected === false ? void run(onOrder) : showMenu())}
        />
      </span>
      {open !== 'menu' && said}
      <Menu
        open={open === 'menu'}
        onClose={() => setOpen(undefined)}
        anchor={() => button.current}
        label={p(MAGAZINE_LABELS.keep)}
      >
        <MenuItem keepOpen onSelect={() => void run(onOrder)}>
          {categoryName ? fillText(p(MAGAZINE_LABELS.keepIn), { name: categoryName }) : p(MAGAZINE_LABELS.keepInOrder)}
        </MenuItem>
        <MenuItem keepOpen onSelect={() => void run(onHome)}>
          Korvo Home
        </MenuItem>
        <MenuItem keepOpen onSelect={() => setOpen('date')}>
          {p(MAGAZINE_LABELS.schedule)}
        </MenuItem>
        {onOffline && <MenuItem onSelect={onOffline}>{p(MAGAZINE_LABELS.offline)}</MenuItem>}
        <a role="menuitem" href={resolveAssetUrl(MAGAZINE_PDF_PATH)} target="_blank" rel="noopener noreferrer" download>
          {p(MAGAZINE_LABELS.original)}
        </a>
        {said}
      </Menu>
      <Dialog open={open === 'date'} onClose={() => setOpen(undefined)} title={p(MAGAZINE_LABELS.plan)}>
        <KeptForm name="magazine" className="k-form" onSave={schedule}>
          <input
            className="k-input"
            name="at"
            type="datetime-local"
            required
            data-autofocus
            aria-label={p(MAGAZINE_LABELS.plan)}
          />
          <FormFoot save={p(MAGAZINE_LABELS.save)} onBack={() => setOpen(undefined)} />
        </KeptForm>
      </Dialog>
    </>
  );
}
