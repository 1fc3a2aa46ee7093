import { lastingKey } from '../../model/element/kept-refs';
import { legalParticipants } from '../../model/order-table/legal-participants';
import { type ElementRef, elementKey } from '../../model/records/element-ref';
import { LegalRelationMap } from '../../tools';
import { requestBack } from '../../ui/overlay/layers';
import type { WorkspacePageProps } from '../page-props';

interface LegalTableProps extends Pick<WorkspacePageProps, 'root' | 'preview' | 'backActionRef'> {
  module: ElementRef;
}

/** The map of the legal module, which replaces its table. */
export function LegalTable({ root, preview, backActionRef, module }: LegalTableProps) {
  // The case stays with the module when that is filed into an order.
  const scope = lastingKey(root, module);
  return (
    <div data-juvra-order inert={preview}>
      <LegalRelationMap
        // Previews don't load the case.
        key={`${scope}:${preview}`}
        scope={scope}
        formerScope={elementKey(module)}
        participants={legalParticipants(root)}
        preview={preview}
        backActionRef={backActionRef}
        onReturn={() => void requestBack()}
      />
    </div>
  );
}
