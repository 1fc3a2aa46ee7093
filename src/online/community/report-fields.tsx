import { useState } from 'react';
import { REPORT_REASONS } from '../../content/texts/sharing/report-reasons';
import { useLocale } from '../../shell/language/locale';
import { useKeptState } from '../../ui/fields/use-kept-state';
import { MODERATION_TEXTS } from './community-texts';

const LONGEST_DETAILS = 2000;

/** Why somebody reports something, as the server expects it. */
export interface Complaint {
  reason: string;
  details: string;
}

export const NO_COMPLAINT: Complaint = { reason: 'other', details: '' };

/** What somebody complains about, until it is sent. `name` says who complains about what, as far as that is known. */
export function useComplaint(name: string) {
  const [reason, setReason] = useState(NO_COMPLAINT.reason);
  const [details, setDetails] = useKeptState(`report:${name}`, '');
  const change = (complaint: Complaint): void => {
    setReason(complaint.reason);
    setDetails(complaint.details);
  };
  return [{ reason, details }, change] as const;
}

interface ReportFieldsProps {
  complaint: Complaint;
  onChange(complaint: Complaint): void;
}

/** The fields of every form that reports something. */
export function ReportFields({ complaint, onChange }: ReportFieldsProps) {
  const { p } = useLocale();
  return (
    <>
      <label className="k-field">
        <span>{p(MODERATION_TEXTS.reason)}</span>
        <select value={complaint.reason} onChange={({ target }) => onChange({ ...complaint, reason: target.value })}>
          {Object.entries(REPORT_REASONS).map(([id, label]) => (
            <option key={id} value={id}>
              {p(label)}
            </option>
          ))}
        </select>
      </label>
      <label className="k-field">
        <span>{p(MODERATION_TEXTS.details)}</span>
        <textarea
          dir="auto"
          rows={3}
          maxLength={LONGEST_DETAILS}
          value={complaint.details}
          onChange={({ target }) => onChange({ ...complaint, details: target.value })}
        />
      </label>
    </>
  );
}
