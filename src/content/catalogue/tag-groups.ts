import { type LocalizedText, localizedText } from '../../base/languages';

interface GroupedTag {
  id: string;
  /** Id of the tag above. */
  parent: string;
  group: string;
  title: LocalizedText;
}

/** The tags of a group below another tag. Keys and translations are lists with "|" between their parts. */
export function defineTagGroup(parent: string, group: string, keys: string, ...texts: LocalizedText): GroupedTag[] {
  const names = keys.split('|');
  const titles = texts.map((text) => text.split('|'));
  if (titles.some(({ length }) => length !== names.length)) throw new Error(`Invalid tag translations: ${parent}`);
  return names.map((key, at) => ({
    id: `${parent}-${key}`,
    parent,
    group,
    title: localizedText(...(titles.map((parts) => parts[at]!) as unknown as LocalizedText)),
  }));
}
