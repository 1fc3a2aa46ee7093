import { type FormEvent, useRef } from 'react';
import { useLocale } from '../../shell/language/locale';
import { selectText } from '../../ui/fields/select-text';
import { useKeptState } from '../../ui/fields/use-kept-form';
import { Icon, IconButton } from '../../ui/icons/icon';
import { useOverlay } from '../../ui/overlay/use-overlay';
import { commitFrameRename } from '../operations/frames';
import { useMap, useMapState } from '../state/map-context';
import { CONTROL_TEXTS } from './control-texts';

/** Gives a frame its name, below the frame that one sees. */
export function FrameNameForm() {
  const frame = useMapState(({ frameRename }) => frameRename);
  return frame && <OpenForm key={frame.id} {...frame} />;
}

function OpenForm({ id, name: stored }: { id: string; name: string }) {
  const map = useMap();
  const { p, locale } = useLocale();
  const form = useRef<HTMLFormElement>(null);
  const [name, setName] = useKeptState(`frame:${id}`, stored);
  const close = () => commitFrameRename(map);
  useOverlay({ open: true, onClose: close, source: 'korvo:map-frame-name', surface: form });
  const submit = (event: FormEvent) => {
    event.preventDefault();
    setName(stored);
    commitFrameRename(map, name);
  };
  return (
    <form
      ref={form}
      className="vx-frame-rename k-sheet"
      lang="de"
      aria-label="Ordnung benennen"
      data-vx-control
      onSubmit={submit}
    >
      <label className="k-field" htmlFor="korvo-frame-name" lang={locale}>
        <span>{p(CONTROL_TEXTS.orderName)}</span>
        <input
          id="korvo-frame-name"
          dir="auto"
          value={name}
          maxLength={120}
          autoComplete="off"
          data-autofocus
          ref={selectText}
          onChange={({ target }) => setName(target.value)}
        />
      </label>
      <IconButton
        name="close"
        lang={locale}
        label={p(CONTROL_TEXTS.cancelName)}
        onClick={() => {
          setName(stored);
          close();
        }}
      />
      <button type="submit" className="k-tool main" lang={locale} aria-label={p(CONTROL_TEXTS.saveName)}>
        <Icon name="tick" />
      </button>
    </form>
  );
}
