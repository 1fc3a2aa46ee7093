import { firstCharacter } from '../../base/text';
import { isTextField, roomIn, type TextField } from '../fields/field-room';

/** Fields for texts that one writes for a while. */
const LONG = 1000;
/** Shorter fields hold a value such as "EUR", which isn't written on in another place. */
const SHORTEST = 5;

/**
 * Says when a long text nears the end of its field, and when a field is full: browsers drop what is typed then without a
 * word. Each is said once until the field is left, or has room again.
 */
export function tellFullFields(signal: AbortSignal): void {
  let nearlyFull: TextField | undefined;
  let full: TextField | undefined;

  const tellFull = (field: TextField) => {
    if (full === field || field.maxLength < SHORTEST) return;
    full = field;
    void import('../notices/full-field').then((notices) => notices.tellFull());
  };
  const take = (event: InputEvent) => {
    const { target, inputType, data } = event;
    // While a word is composed, a field takes more than it will keep: `input` sees that.
    if (!isTextField(target) || event.isComposing || !inputType.startsWith('insert')) return;
    const isEnterKey = inputType === 'insertLineBreak' && target instanceof HTMLInputElement;
    // Safari leaves only what fits, so perhaps nothing. A line break has no data either.
    const length = data?.length || 1;
    if (isEnterKey || length <= roomIn(target)) return;
    tellFull(target);
    // Of an emoji that consists of several signs, the browser would keep the first ones.
    if (data && firstCharacter(data) === data) event.preventDefault();
  };
  const look = ({ target }: Event) => {
    if (!isTextField(target)) return;
    const room = roomIn(target);
    if (room < 0) tellFull(target);
    else if (room > 0) full = undefined;
    const isNear = target.maxLength >= LONG && room < target.maxLength / 20;
    if (isNear && room > 0 && nearlyFull !== target)
      void import('../notices/full-field').then(({ tellNearEnd }) => tellNearEnd(room));
    nearlyFull = isNear ? target : undefined;
  };
  const forget = () => {
    nearlyFull = full = undefined;
  };
  window.addEventListener('beforeinput', take, { signal });
  window.addEventListener('input', look, { signal });
  window.addEventListener('focusin', forget, { signal });
}
