/*
 * Tries out overlays in three arrangements: levels that share one stack, a dialog inside another
 * dialog, and two sheets of which one at most is open. The overlays themselves are told from
 * outside whether they are open and ask to be closed through a callback. In the first arrangement
 * the stack decides which level is active, in the other two plain React state does. The
 * arrangements share no state with each other.
 */
import { useRef, useState } from 'react';
import { Icon, IconButton } from '../ui/icons/icon';
import { Dialog } from '../ui/overlay/dialog';
import { Menu, MenuItem } from '../ui/overlay/menu';
import { Sheet } from '../ui/overlay/sheet';
import { useOverlayStack } from '../ui/overlay/use-overlay-stack';
import { Specimen, useSample } from './specimen';

export function Overlays() {
  return (
    <>
      <Levels />
      <Questions />
      <Sheets />
    </>
  );
}

/**
 * Names of the entries in the stack. An overlay is found by its name alone, so a new level needs a
 * name here, an overlay that asks for it and an item that opens it.
 */
type Level = 'menu' | 'more' | 'folder';

/** A menu with two levels and a folder above it in one stack: each step back closes one, even after a reload. */
function Levels() {
  const sampleText = useSample();
  // Anchor for both menus. The item that opens the second one sits inside the first, which no
  // longer counts as open by then, while this button stays on the page.
  const trigger = useRef<HTMLButtonElement>(null);
  const levels = useOverlayStack<Level>(undefined, 'pieces:levels');
  // Gives an overlay the props that tie it to the stack. Only the active name counts as open: once
  // 'more' is opened from 'menu', the first menu gets false and the second true. The const
  // assertion keeps history as the literal false, which would otherwise widen to boolean.
  const level = (name: Level) => ({
    open: levels.active === name,
    // The wrapper drops whatever an overlay might pass to onClose. This matters because close
    // takes a flag: the button in the folder calls it with true to close all levels, while a plain
    // close is meant to go back by one.
    onClose: () => levels.close(),
    history: false as const,
  });
  return (
    <Specimen id="overlays" title={sampleText('Ebenen und Zurück', 'المستويات والرجوع')}>
      <div className="flow">
        <button ref={trigger} type="button" className="k-button quiet" onClick={() => levels.open('menu')}>
          {sampleText('Menü', 'القائمة')}
        </button>
      </div>
      <Menu {...level('menu')} anchor={trigger.current} label={sampleText('Menü', 'القائمة')}>
        <MenuItem icon={<Icon name="open" />} onSelect={() => {}}>
          {sampleText('Öffnen', 'افتح')}
        </MenuItem>
        <MenuItem keepOpen icon={<Icon name="more" />} onSelect={() => levels.open('more')}>
          {sampleText('Mehr', 'المزيد')}
        </MenuItem>
        <hr />
        <MenuItem danger icon={<Icon name="close" />} onSelect={() => {}}>
          {sampleText('Vom Tisch nehmen', 'أزل من الطاولة')}
        </MenuItem>
      </Menu>
      <Menu {...level('more')} anchor={trigger.current} label={sampleText('Mehr', 'المزيد')} heading>
        <MenuItem keepOpen icon={<Icon name="group" />} onSelect={() => levels.open('folder')}>
          {sampleText('Ordner', 'المجلد')}
        </MenuItem>
      </Menu>
      <Sheet {...level('folder')} title={sampleText('Wohnung', 'الشقة')}>
        <button type="button" className="k-button main" onClick={() => levels.close(true)}>
          {sampleText('Alles schließen', 'أغلق الكل')}
        </button>
      </Sheet>
    </Specimen>
  );
}

/**
 * Asks one question, or two at once. The second dialog is a child of the first but has its own
 * flag, so answering it leaves the first one open. Both answers to the first question only close
 * it; nothing is removed.
 */
function Questions() {
  const sampleText = useSample();
  const [isAsking, setIsAsking] = useState(false);
  const [hasReason, setHasReason] = useState(false);
  // Sets both flags in one handler, which React turns into a single render. The second flag is
  // written in either case, so ask(false) also clears a true left over from an earlier ask(true),
  // and the inner question does not come back uninvited.
  const ask = (withReason: boolean) => {
    setIsAsking(true);
    setHasReason(withReason);
  };
  return (
    <Specimen id="dialogs" title={sampleText('Fragen, wenn sonst etwas verloren ginge', 'اسأل عندما يضيع شيء')}>
      <div className="flow">
        <button type="button" className="k-button quiet danger" onClick={() => ask(false)}>
          {sampleText('Ordner entfernen', 'أزل المجلد')}
        </button>
        <button type="button" className="k-button quiet" onClick={() => ask(true)}>
          {sampleText('Zwei zugleich', 'اثنان معًا')}
        </button>
      </div>
      <Dialog
        open={isAsking}
        onClose={() => setIsAsking(false)}
        title={sampleText('„Wohnung“ entfernen?', 'إزالة «الشقة»؟')}
        footer={
          <>
            <button type="button" className="k-button" onClick={() => setIsAsking(false)}>
              {sampleText('Behalten', 'احتفظ')}
            </button>
            <button type="button" className="k-button quiet danger" onClick={() => setIsAsking(false)}>
              {sampleText('Entfernen', 'أزل')}
            </button>
          </>
        }
      >
        <p>{sampleText('Die sieben Elemente darin bleiben in deiner Sammlung.', 'تبقى العناصر السبعة في مجموعتك.')}</p>
        <Dialog
          open={hasReason}
          onClose={() => setHasReason(false)}
          title={sampleText('Warum?', 'لماذا؟')}
          footer={
            <button type="button" className="k-button main" onClick={() => setHasReason(false)}>
              {sampleText('Weiter', 'تابع')}
            </button>
          }
        >
          <p>{sampleText('Eine Frage über der anderen.', 'سؤال فوق الآخر.')}</p>
        </Dialog>
      </Dialog>
    </Specimen>
  );
}

function Sheets() {
  const sampleText = useSample();
  // One value for both sheets rather than two flags, so they cannot be open together: 'long' makes
  // the test for 'short' false, and null closes both.
  const [open, setOpen] = useState<'short' | 'long' | null>(null);
  // Shared by both sheets and by the footer button of the long one. It can be shared because
  // closing does not depend on which sheet is open.
  const close = () => setOpen(null);
  return (
    <Specimen id="sheets" title={sampleText('Wählen kommt von unten', 'الاختيار يأتي من الأسفل')}>
      <div className="flow">
        <button type="button" className="k-button quiet" onClick={() => setOpen('short')}>
          {sampleText('Kurzes Blatt', 'ورقة قصيرة')}
        </button>
        <button type="button" className="k-button quiet" onClick={() => setOpen('long')}>
          {sampleText('Langes Blatt', 'ورقة طويلة')}
        </button>
      </div>
      <Sheet open={open === 'short'} onClose={close} title={sampleText('Neu auf dem Tisch', 'جديد على الطاولة')}>
        <div className="flow">
          <button type="button" className="k-button quiet">
            <Icon name="note" size={20} />
            {sampleText('Notiz', 'ملاحظة')}
          </button>
          <button type="button" className="k-button quiet">
            <Icon name="image" size={20} />
            {sampleText('Bild', 'صورة')}
          </button>
        </div>
      </Sheet>
      <Sheet
        long
        side
        open={open === 'long'}
        onClose={close}
        title={sampleText('Projekte', 'المشاريع')}
        tools={<IconButton name="search" label={sampleText('Suchen', 'بحث')} />}
        footer={
          <button type="button" className="k-button main" onClick={close}>
            {sampleText('Neues Projekt', 'مشروع جديد')}
          </button>
        }
      >
        <ol className="k-list">
          {Array.from({ length: 30 }, (_, index) => (
            <li key={index} className="k-row">
              {sampleText('Projekt', 'مشروع')} {index + 1}
            </li>
          ))}
        </ol>
      </Sheet>
    </Specimen>
  );
}
