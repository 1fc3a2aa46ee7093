import { type Locale, textForLocale } from '../../base/languages';
import { errorCode } from '../../base/refuse';
import { cutText, fillText } from '../../base/text';
import { DATA_FAULTS } from '../../content/texts/data-faults';

const LONGEST_NAME = 60;

/** The sentence with which the model has refused a project or pack, in the person's language. */
export function dataFaultText(error: unknown, locale: Locale): string | undefined {
  const message = errorCode(error);
  for (const text of DATA_FAULTS) {
    const [before, name, after] = text[0].split(/\{(\w+)\}/) as [string, string?, string?];
    if (name === undefined ? message !== before : !(message.startsWith(before) && message.endsWith(after!))) continue;
    const value = cutText(message.slice(before.length, message.length - (after?.length ?? 0)), LONGEST_NAME);
    return fillText(textForLocale(text, locale), { [name ?? '']: value });
  }
  return undefined;
}
