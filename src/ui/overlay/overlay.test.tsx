/*
 * Drives dialogs, menus and other overlays in a browser with key presses, clicks and history
 * steps, and checks what is open, which control has the focus and which history entry is current.
 * The small components hold the open state that the overlays ask to change through `onClose`, and
 * `show` renders them. Entry numbers are compared with the one noted before each test, and a
 * shared set follows the overlay announcements on the window. Opening and closing also move the
 * browser's history, so tests await `rest()` or poll before they read the number.
 */
import { StrictMode, useEffect, useState } from 'react';
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { rest, startAt } from '../../testing/history-steps';
import { show } from '../../testing/show';
import { type BackActionSlot, useBackAction } from './back-action';
import { Dialog } from './dialog';
import { type OverlayAnnouncement, requestBack } from './layers';
import { Menu, MenuItem } from './menu';
import { Modal } from './modal';
import { useOverlay } from './use-overlay';
import { useOverlayStack } from './use-overlay-stack';

/**
 * Reads the number that `storedState` writes beside the fields of pages and overlays. An entry
 * without that mark counts as 0.
 */
const entryNumber = () => (history.state?.korvoEntry?.number ?? 0) as number;
/**
 * Expected numbers are relative to this one: with two overlays open, the current entry is `start +
 * 2`.
 */
let start = 0;
/**
 * The sources whose latest announcement was active. Being a set, it counts a source once however
 * often it is announced, so a size of 2 means two different sources.
 */
const announced = new Set<string>();
/**
 * A constant, because `removeEventListener` only finds the listener if it gets the same function
 * again.
 */
const listener = (event: Event) => {
  const { source, active } = (event as CustomEvent<OverlayAnnouncement>).detail;
  if (active) announced.add(source);
  else announced.delete(source);
};

// The number must be read after `startAt()` has finished, or the tests would count from an entry
// that is no longer the current one.
beforeEach(async () => {
  await startAt();
  start = entryNumber();
  addEventListener('korvo-workspace-overlay', listener);
});

afterEach(() => removeEventListener('korvo-workspace-overlay', listener));

/**
 * A dialog without a test id gives null, so the list is empty only when no dialog is open.
 */
const dialogs = () =>
  [...document.querySelectorAll('dialog[open]')].map((dialog) => dialog.getAttribute('data-testid'));
const heading = (name: string) => page.getByRole('heading', { name });

/** A dialog with a field that takes the focus while React shows it. */
function Naming() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Name
      </button>
      <Dialog open={open} onClose={() => setOpen(false)} title="Name">
        <input autoFocus data-autofocus />
      </Dialog>
    </>
  );
}

/** Its dialog takes the place of the button that opens it. */
function Form() {
  // The opener leaves the page while the dialog is open, so after closing there is a new button
  // element, not the one that was pressed.
  const [open, setOpen] = useState(false);
  return open ? (
    <Dialog open onClose={() => setOpen(false)} title="Task">
      <input aria-label="Title" data-autofocus />
    </Dialog>
  ) : (
    <button type="button" onClick={() => setOpen(true)}>
      Add
    </button>
  );
}

/** A dialog that opens together with a nested one. */
function Question() {
  const [open, setOpen] = useState(false);
  // Open from the start, so one press on Ask shows both dialogs. Once closed, it stays closed.
  const [inner, setInner] = useState(true);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Ask
      </button>
      <Dialog open={open} onClose={() => setOpen(false)} title="Outer" footer={<button type="button">Keep</button>}>
        <Dialog open={inner} onClose={() => setInner(false)} title="Inner">
          <button type="button">Inside</button>
        </Dialog>
      </Dialog>
    </>
  );
}

/**
 * The dialog has no text field, so `holdsText` gets null and a press outside may close it.
 */
function Letter() {
  const [open, setOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Letter
      </button>
      <Dialog open={open} onClose={() => setOpen(false)} title="Dear Ada">
        See you soon
      </Dialog>
    </>
  );
}

/** A menu with two levels, and a folder that opens above it. */
function Page() {
  const stack = useOverlayStack<string>(undefined, 'views');
  // The stack keeps the entries of the menu levels, so this overlay and the menu pass `history:
  // false`. The folder has its own state outside the stack and adds its own entry.
  useOverlay({ open: stack.values.length > 0, onClose: () => stack.close(), source: 'page', history: false });
  const [sheet, setSheet] = useState(false);
  return (
    <>
      <button type="button" onClick={() => stack.open('menu')}>
        Menu
      </button>
      <Menu
        open={stack.active === 'menu' || stack.active === 'more'}
        onClose={() => stack.close()}
        anchor={null}
        label="Menu"
        history={false}
      >
        <MenuItem keepOpen onSelect={() => stack.open('more')}>
          More
        </MenuItem>
        <MenuItem keepOpen onSelect={() => setSheet(true)}>
          Folder
        </MenuItem>
      </Menu>
      <Dialog open={sheet} onClose={() => setSheet(false)} title="Folder">
        <button
          type="button"
          onClick={() => {
            // Both closings happen in one event, though the entries belong to two owners: the
            // dialog has one, the stack has those of both menu levels.
            setSheet(false);
            stack.close(true);
          }}
        >
          Close all
        </button>
      </Dialog>
    </>
  );
}

function Tile() {
  // One value for both, so the menu and the dialog are never open together.
  const [open, setOpen] = useState<'menu' | 'dialog' | null>(null);
  return (
    <>
      <button type="button" onClick={() => setOpen('menu')}>
        Tile
      </button>
      <Menu open={open === 'menu'} onClose={() => setOpen(null)} anchor={{ x: 9999, y: 9999 }} label="Tile">
        <MenuItem onSelect={() => {}}>First</MenuItem>
        <MenuItem onSelect={() => setOpen('dialog')}>Rename</MenuItem>
      </Menu>
      <Dialog open={open === 'dialog'} onClose={() => setOpen(null)} title="Rename">
        <input data-autofocus />
      </Dialog>
    </>
  );
}

describe('dialogs', () => {
  test('tell screen readers where the focus goes, and lose none of the keys that are pressed meanwhile', async () => {
    const heard: string[] = [];
    const hear = ({ target }: FocusEvent) => heard.push((target as Element).tagName);
    addEventListener('focusin', hear);
    show(<Form />);
    await userEvent.keyboard('{Tab}{Enter}');
    // The focus passes through a span before it reaches the field. The slice leaves out earlier
    // events, such as Tab reaching the button.
    await expect.poll(() => heard.slice(-2)).toEqual(['SPAN', 'INPUT']);
    removeEventListener('focusin', hear);

    await userEvent.keyboard('{Escape}');
    await expect.element(page.getByRole('button', { name: 'Add' })).toBeVisible();
    page.getByRole('button', { name: 'Add' }).element().focus();
    // Nothing waits between Enter and the letters, so they are typed while the dialog may still be
    // opening. A late focus would lose the Z.
    await userEvent.keyboard('{Enter}Zug');
    await expect.element(page.getByLabelText('Title')).toHaveValue('Zug');
    // Typed text doesn't hold Escape back: only the click handler of `Modal` asks `holdsText`.
    await userEvent.keyboard('{Escape}');
    await rest();
  });

  test('that open together close from the inside out, and the focus returns to the opener', async () => {
    show(
      <StrictMode>
        <Question />
      </StrictMode>,
    );
    await page.getByRole('button', { name: 'Ask' }).click();
    await expect.element(heading('Inner')).toBeVisible();
    await rest();
    // One entry for each dialog. StrictMode runs effects twice in development, which must not add
    // a third.
    expect(entryNumber()).toBe(start + 2);
    expect(announced.size).toBe(2);
    await expect.poll(() => document.activeElement?.textContent).toBe('Inside');

    // Two steps lead back to the same button: the focus circles in the inner dialog and doesn't
    // stay on Keep in the outer one.
    await userEvent.keyboard('{Tab}{Tab}');
    expect(document.activeElement?.textContent).toBe('Inside');

    await userEvent.keyboard('{Escape}');
    await expect.element(heading('Inner')).not.toBeInTheDocument();
    await expect.element(heading('Outer')).toBeVisible();
    // No button in the outer dialog had opened the inner one, so the focus goes to a control of
    // the dialog that is now on top.
    await expect.poll(() => document.activeElement?.textContent).toBe('Keep');
    await rest();

    await userEvent.keyboard('{Escape}');
    await expect.element(heading('Outer')).not.toBeInTheDocument();
    await rest();
    await expect.element(page.getByRole('button', { name: 'Ask' })).toHaveFocus();
    expect(entryNumber()).toBe(start);
    expect(announced.size).toBe(0);
  });

  test('return the focus to the opener also if a field inside takes it first', async () => {
    show(<Naming />);
    await page.getByRole('button', { name: 'Name' }).click();
    await expect.element(page.getByRole('textbox')).toHaveFocus();
    await userEvent.keyboard('{Escape}');
    await expect.element(page.getByRole('button', { name: 'Name' })).toHaveFocus();
  });

  test('two back requests in a row close one; the browser’s back closes the next and removes its entry', async () => {
    show(<Question />);
    await page.getByRole('button', { name: 'Ask' }).click();
    await expect.element(heading('Inner')).toBeVisible();
    // Both calls run before React can render again. Each reports that it was handled, yet the
    // second must not close the outer dialog as well.
    expect([requestBack(), requestBack()]).toEqual([true, true]);
    await expect.element(heading('Inner')).not.toBeInTheDocument();
    await rest();
    await expect.element(heading('Outer')).toBeVisible();

    // Here the browser has already left the entry when the dialog hears of it. The number must end
    // at `start`, without a further step back.
    history.back();
    await expect.element(heading('Outer')).not.toBeInTheDocument();
    await rest();
    expect(entryNumber()).toBe(start);
    expect(requestBack()).toBe(false);
  });

  test('one that stays open after a step back gets a new entry', async () => {
    // The mock changes no state, so `open` stays true although closing was requested.
    const onClose = vi.fn();
    show(
      <Dialog open onClose={onClose} title="Busy">
        …
      </Dialog>,
    );
    await rest();
    history.back();
    await vi.waitFor(() => expect(onClose).toHaveBeenCalledOnce());
    // The step back led to `start`. As the dialog is still open, it needs an entry above that
    // again, for the next step back to reach it.
    await vi.waitFor(() => expect(entryNumber()).toBe(start + 1));
  });
});

/** An overlay that reopens when the person goes forward in the history. */
function Strip() {
  const [open, setOpen] = useState(true);
  useOverlay({ open, onClose: () => setOpen(false), history: 'korvoClockPanel', onReturn: () => setOpen(true) });
  return open ? <p>Strip</p> : null;
}

/**
 * Pressing Eins removes it, and pressing Zwei disables it, so the focused button is lost in two
 * ways. The last button gets undefined instead of false, because React would write false into a
 * data attribute as text, and the attribute would be present.
 */
function Steps() {
  const [step, setStep] = useState(1);
  return (
    <Modal open onClose={() => {}} label="Schritte">
      {step === 1 && (
        <button type="button" onClick={() => setStep(2)}>
          Eins
        </button>
      )}
      <button type="button" disabled={step === 3} onClick={() => setStep(3)}>
        Zwei
      </button>
      <button type="button" data-autofocus={step === 3 || undefined}>
        Drei
      </button>
    </Modal>
  );
}

test('keys still reach a dialog when the focused button disappears or is disabled', async () => {
  show(<Steps />);
  // Enter is sent to whatever has the focus, so a lost focus stops the sequence: Eins leads to
  // step 2, Zwei to step 3, and Drei does nothing.
  for (const name of ['Eins', 'Zwei', 'Drei']) {
    await expect.element(page.getByRole('button', { name })).toHaveFocus();
    await userEvent.keyboard('{Enter}');
  }
});

function Sending() {
  const [isBusy, setBusy] = useState(false);
  const send = () => {
    setBusy(true);
    setTimeout(() => setBusy(false), 300);
  };
  return (
    <Dialog open onClose={() => {}} title="Letter" footer={<button type="button">Back</button>}>
      <button type="button" data-autofocus disabled={isBusy} onClick={send}>
        Send
      </button>
    </Dialog>
  );
}

test('a button keeps the focus though it is disabled while it works', async () => {
  show(<Sending />);
  const button = page.getByRole('button', { name: 'Send' });
  await expect.element(button).toHaveFocus();
  // Listening starts after the button has its first focus, so only what happens from the key press
  // on is recorded.
  const heard: string[] = [];
  const hear = ({ target }: FocusEvent) => heard.push((target as HTMLElement).textContent);
  addEventListener('focusin', hear);
  await userEvent.keyboard('{Enter}');
  await expect.element(button).toBeDisabled();
  await expect.element(button).toHaveFocus();
  removeEventListener('focusin', hear);
  // A single event, on the button's own text: the focus makes no detour to Back, which a screen
  // reader would read out.
  expect(heard).toEqual(['Send']);
});

/** A dialog whose content arrives with the next press of a key. */
function Book() {
  const [isLoaded, setLoaded] = useState(false);
  useEffect(() => {
    const load = () => setLoaded(true);
    window.addEventListener('keyup', load);
    return () => window.removeEventListener('keyup', load);
  }, []);
  return (
    <Modal open onClose={() => {}} label="Book">
      {isLoaded ? <button type="button">Page 1</button> : 'Loading'}
    </Modal>
  );
}

test('in a dialog that is still loading the first control gets the focus, too', async () => {
  show(<Book />);
  // Shift moves no focus by itself. Its release loads the content, so the focus on the new button
  // comes from the dialog.
  await userEvent.keyboard('{Shift}');
  await expect.element(page.getByRole('button')).toHaveFocus();
});

test('a dialog can be opened with a double click, and closes with a press outside', async () => {
  show(<Letter />);
  await page.getByRole('button', { name: 'Letter' }).dblClick();
  await rest();
  await expect.element(heading('Dear Ada')).toBeVisible();
  // The position counts from the dialog's corner: with its left edge at 200, the press lands at
  // 195, which `isBeside` takes as outside. The target is still the dialog, as its backdrop
  // belongs to it.
  await userEvent.click(document.querySelector('dialog')!, { position: { x: -5, y: -5 }, force: true });
  await expect.element(heading('Dear Ada')).not.toBeInTheDocument();
});

test('a press outside hides the keyboard, but closes no dialog with typed text that is not saved', async () => {
  const onClose = vi.fn();
  // The form matters: `Modal` remembers the form of the field that was typed in and looks for text
  // there.
  show(
    <Dialog open onClose={onClose} title="Thought">
      <form>
        <textarea data-autofocus aria-label="Text" />
      </form>
    </Dialog>,
  );
  await rest();
  const field = page.getByLabelText('Text');
  const pressOutside = () =>
    userEvent.click(document.querySelector('dialog')!, { position: { x: -5, y: -5 }, force: true });
  await userEvent.type(field, 'Ask Lind');
  await pressOutside();
  expect(document.activeElement).not.toBe(field.element());
  expect(onClose).not.toHaveBeenCalled();

  // The form is still remembered, but its only field is now empty, so the next press closes. One
  // call in total also shows that the first press made none.
  await userEvent.clear(field);
  await pressOutside();
  expect(onClose).toHaveBeenCalledOnce();
});

test('an overlay with its own history field reopens with a step forward', async () => {
  show(<Strip />);
  await rest();
  // An overlay with a named field stores its value directly there, not in the shared lists.
  expect(history.state.korvoClockPanel).toBeTypeOf('string');
  history.back();
  await expect.element(page.getByText('Strip')).not.toBeInTheDocument();
  history.forward();
  await expect.element(page.getByText('Strip')).toBeVisible();
  await rest();
  // Reopening uses the entry that the step forward reached. A new one would give `start + 2`.
  expect(entryNumber()).toBe(start + 1);
  expect(requestBack()).toBe(true);
  await vi.waitFor(() => expect(entryNumber()).toBe(start));
});

/**
 * The result tells whose action is in the slot: true for the page named next, false for the other.
 */
function PageWithAction({ slot, name }: { slot: BackActionSlot; name: string }) {
  useBackAction(slot, true, () => name === 'next');
  return null;
}

test('a page only removes its own back action when it unmounts', () => {
  const slot: BackActionSlot = { current: null };
  const { update } = show(<PageWithAction key="first" slot={slot} name="first" />);
  expect(slot.current?.()).toBe(false);
  // The keys keep the first page mounted while the second one mounts and takes over the slot. When
  // the first then unmounts, it must leave the other's action there.
  update([
    <PageWithAction key="first" slot={slot} name="first" />,
    <PageWithAction key="next" slot={slot} name="next" />,
  ]);
  update(<PageWithAction key="next" slot={slot} name="next" />);
  expect(slot.current?.()).toBe(true);
  update(null);
  expect(slot.current).toBeNull();
});

describe('a page with nested views', () => {
  test('closes everything in one step, regardless of who manages the entries', async () => {
    show(
      <StrictMode>
        <Page />
      </StrictMode>,
    );
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.getByRole('menuitem', { name: 'More' }).click();
    await page.getByRole('menuitem', { name: 'Folder' }).click();
    await expect.element(heading('Folder')).toBeVisible();
    await rest();
    // Menu and More make two entries of the stack, and the folder's dialog makes the third.
    expect(entryNumber()).toBe(start + 3);

    const steps = vi.spyOn(history, 'go');
    await page.getByRole('button', { name: 'Close all' }).click();
    await rest();
    expect(dialogs()).toEqual([]);
    // The spy still calls the real `go`. Separate steps for the stack and the dialog, such as -1
    // and -2, would end at the same entry but fail here.
    expect(steps.mock.calls).toEqual([[-3]]);
    steps.mockRestore();
    expect(entryNumber()).toBe(start);
  });

  test('a menu item that opens a dialog leaves one entry, and the focus is restored', async () => {
    show(<Tile />);
    await page.getByRole('button', { name: 'Tile' }).click();
    await expect.element(page.getByRole('menu')).toBeVisible();
    await userEvent.keyboard('{ArrowDown}{Enter}');
    await expect.element(heading('Rename')).toBeVisible();
    await rest();
    await expect.poll(() => document.activeElement?.tagName).toBe('INPUT');
    // The menu's entry doesn't remain below that of the dialog, which would give `start + 2` and
    // cost a second step back.
    expect(entryNumber()).toBe(start + 1);
    await userEvent.keyboard('{Escape}');
    await rest();
    // The menu item that opened the dialog is gone by now, so the focus returns to the button that
    // had opened the menu.
    await expect.poll(() => document.activeElement?.textContent).toBe('Tile');
    expect(entryNumber()).toBe(start);
  });
});
