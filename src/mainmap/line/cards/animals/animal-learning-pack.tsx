/*
 * Lets a child combine an animal, a place and an action, and shows the outcome as a scene with a
 * sentence. One state object holds the three choices and a counter, and each press on an option
 * goes through the same setter. The reaction is worked out from the choices while drawing and is
 * never stored. Adding the pack to a project is left to the caller, whereas the download is
 * handled here.
 */
import { useState } from 'react';
import type { LocalizedText } from '../../../../base/languages';
import {
  ANIMAL_REACTIONS,
  LEARNING_ACTION_LABELS,
  LEARNING_ANIMAL_LABELS,
  LEARNING_HABITAT_LABELS,
  type LearningAction,
  type LearningAnimal,
  type LearningHabitat,
} from '../../../../content/learning/animals';
import { animalReactionKey, createAnimalLearningBoard } from '../../../../model/catalogue-import/animal-pack';
import { resolveAssetUrl } from '../../../../shell/files/assets';
import { saveJson } from '../../../../shell/files/save-file';
import { useLocale } from '../../../../shell/language/locale';
import { Icon } from '../../../../ui/icons/icon';
import { useTask } from '../../../../ui/use-task';
import { ANIMAL_TEXTS } from './animal-texts';
import './animals.css';

/**
 * Without `onInstall`, or once `installed` is true, the button for adding the pack is gone. The
 * download stays in both cases.
 */
interface AnimalLearningPackProps {
  onInstall?(): void;
  installed?: boolean;
}

/**
 * The key is part of the path, so a new animal needs a picture with exactly that name.
 */
const pictureOf = (animal: LearningAnimal) => resolveAssetUrl(`/plexa/assets/system-v4/${animal}.webp`);

/**
 * The type asks for a sign for each animal, so a new one won't compile until it has its own.
 */
const FOOD: Readonly<Record<LearningAnimal, string>> = { fox: '●', rabbit: '♧', duck: '❧' };

/**
 * Only feeding depends on the animal: a rabbit gives '♧' when fed, but 'z Z' at rest like the
 * others. Exploring gives an empty text, for which no sign is drawn.
 */
const signOf = (animal: LearningAnimal, action: LearningAction): string =>
  ({ feed: FOOD[animal], rest: 'z Z', explore: '' })[action];

/** For children: choose an animal, a place and something to do, and see what happens. */
export function AnimalLearningPack({ onInstall, installed = false }: AnimalLearningPackProps) {
  const { p } = useLocale();
  // Without the casts these fields would be inferred as plain `string`, and the choices could no
  // longer serve as keys of the label tables.
  const [{ animal, habitat, action, turn }, setScene] = useState({
    animal: 'fox' as LearningAnimal,
    habitat: 'forest' as LearningHabitat,
    action: 'explore' as LearningAction,
    turn: 0,
  });
  /** The animal also moves when the same choice is pressed again. */
  const choose = (choice: { animal?: LearningAnimal; habitat?: LearningHabitat; action?: LearningAction }) =>
    setScene((before) => ({ ...before, ...choice, turn: before.turn + 1 }));
  // One key picks both the sentence and the `data-reaction` of the scene, so the two can't
  // disagree.
  const reaction = animalReactionKey(animal, habitat, action);
  const sign = signOf(animal, action);
  // `turn` is the `key` of the animal's element, so React builds that element anew after each
  // press. Choosing 'feed' twice leaves the action as it is but takes `turn` from 1 to 2, and a
  // CSS animation on the element starts over. The sentence has the role 'status', so that screen
  // readers announce it when it changes.
  return (
    <div className="vx-animal-pack k-card" data-vx-control data-learning-pack="animals-v1">
      <header>
        <p className="k-small">Korvo Elements · 01</p>
        <h2 className="k-h4 vx-mm-card-title">{p(ANIMAL_TEXTS.title)}</h2>
        <p>{p(ANIMAL_TEXTS.intro)}</p>
      </header>
      <Options
        label={p(ANIMAL_TEXTS.animal)}
        options={LEARNING_ANIMAL_LABELS}
        chosen={animal}
        onChoose={(next) => choose({ animal: next })}
        pictureOf={pictureOf}
      />
      <Options
        label={p(ANIMAL_TEXTS.habitat)}
        options={LEARNING_HABITAT_LABELS}
        chosen={habitat}
        onChoose={(next) => choose({ habitat: next })}
      />
      <div className="scene" data-habitat={habitat} data-reaction={reaction}>
        <img className="ground" src={resolveAssetUrl(`/plexa/assets/learning/${habitat}.webp`)} alt="" />
        <div key={turn} className="animal" data-action={action}>
          <img src={pictureOf(animal)} alt={p(LEARNING_ANIMAL_LABELS[animal])} draggable={false} />
          {sign && <span aria-hidden="true">{sign}</span>}
        </div>
        <div className="water" />
      </div>
      <p role="status">{p(ANIMAL_REACTIONS[reaction])}</p>
      <Options
        label={p(ANIMAL_TEXTS.action)}
        options={LEARNING_ACTION_LABELS}
        chosen={action}
        onChoose={(next) => choose({ action: next })}
      />
      <footer>
        {onInstall && !installed && (
          <button type="button" className="k-button main" onClick={onInstall}>
            {p(ANIMAL_TEXTS.install)}
            <Icon name="plus" />
          </button>
        )}
        <DownloadButton />
      </footer>
    </div>
  );
}

/**
 * `Key` ties the labels, the chosen key and the handler together, so a group of animals can't
 * report a habitat.
 */
interface OptionsProps<Key extends string> {
  label: string;
  options: Readonly<Record<Key, LocalizedText>>;
  chosen: Key;
  onChoose(key: Key): void;
  /**
   * Also decides whether the buttons have pictures at all. Their `alt` stays empty, as the label
   * stands right beside them.
   */
  pictureOf?(key: Key): string;
}

/**
 * The buttons follow the order of the label table. `Object.keys` is typed as `string[]`, so the
 * cast holds only while the table has no keys beyond `Key`. The new name `picture` avoids hiding
 * the function `pictureOf` above.
 */
function Options<Key extends string>({ label, options, chosen, onChoose, pictureOf: picture }: OptionsProps<Key>) {
  const { p } = useLocale();
  return (
    <fieldset className="k-choice" aria-label={label}>
      {(Object.keys(options) as Key[]).map((key) => (
        <button key={key} type="button" aria-pressed={key === chosen} onClick={() => onChoose(key)}>
          {picture && <img src={picture(key)} alt="" draggable={false} />}
          {p(options[key])}
        </button>
      ))}
    </fieldset>
  );
}

function DownloadButton() {
  const { p } = useLocale();
  const { isBusy, hasFailed, run } = useTask();
  // The board is created on the press, not while drawing. The button is disabled while the task is
  // busy, so a second press can't start another download.
  const download = () => saveJson(createAnimalLearningBoard(), 'Korvo-Tierwelt.ruv.json');
  return (
    <>
      <button type="button" className="k-button quiet" disabled={isBusy} onClick={() => run(download)}>
        {p(ANIMAL_TEXTS.download)}
        <Icon name="download" />
      </button>
      {hasFailed && <p role="alert">{p(ANIMAL_TEXTS.failed)}</p>}
    </>
  );
}
