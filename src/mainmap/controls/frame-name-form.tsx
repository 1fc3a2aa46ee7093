import type { FormEvent } from 'react';
import { WORDS } from '../../content/texts/words';
import { useLocale } from '../../shell/language/locale';
import { FormFoot } from '../../ui/fields/form-foot';
import { inOneLine, typedIntoLines } from '../../ui/fields/one-line';
import { PanelField } from '../../ui/fields/panel-field';
import { selectText } from '../../ui/fields/select-text';
import { useKeptState } from '../../ui/fields/use-kept-state';
import { FormSheet } from '../../ui/overlay/form-sheet';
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
  const { p } = useLocale();
  const [name, setName] = useKeptState(`frame:${id}`, stored);
  const close = () => commitFrameRename(map);
  const submit = (event: FormEvent) => {
    event.preventDefault();
    setName(stored);
    commitFrameRename(map, name);
  };
  return (
    <FormSheet title={p(WORDS.rename)} onClose={close} source="korvo:map-frame-name" history="korvoFrameName">
      <form className="vx-frame-rename k-form" aria-labelledby="korvo-frame-form" data-vx-control onSubmit={submit}>
        {/* Only this name is German in every language. */}
        <span id="korvo-frame-form" lang="de" hidden>
          Ordnung benennen
        </span>
        <PanelField label={p(CONTROL_TEXTS.orderName)}>
          <input
            id="korvo-frame-name"
            dir="auto"
            value={inOneLine(name)}
            maxLength={120}
            autoComplete="off"
            data-autofocus
            ref={selectText}
            onChange={({ target }) => setName(typedIntoLines(name, target.value))}
          />
        </PanelField>
        <FormFoot
          save={p(WORDS.save)}
          saveLabel={p(CONTROL_TEXTS.saveName)}
          backLabel={p(CONTROL_TEXTS.cancelName)}
          onBack={() => {
            setName(stored);
            close();
          }}
        />
      </form>
    </FormSheet>
  );
}
