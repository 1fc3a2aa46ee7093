import type { ComponentProps } from 'react';
import { functionalRecordOf } from '../model/records/functional-workspace';
import { SourcesSheet } from '../readers';
import { EditSheet } from '../ui/records/edit-sheet';

/** What changes an element of the person's: its form, or the place of the sources, which knows all their fields. */
export function EditElement(props: ComponentProps<typeof EditSheet>) {
  const { element, onReopen, ...sheet } = props;
  const { sourceOrder } = functionalRecordOf(props.root, element);
  return sourceOrder ? <SourcesSheet {...sheet} source={element} /> : <EditSheet {...props} />;
}
