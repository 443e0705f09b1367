/*
 * Turns a failed attempt to take a task into the contents of a dialog, without showing anything
 * itself. refusalOf looks at status 409 first, then at the limit of active tasks, and leaves a 403
 * to missingRight, which decides by the error code. A way out is a function that receives the
 * navigation when pressed, so no hooks are needed here. An undefined result leaves the message to
 * the caller.
 */
import { ApiError } from "#/base/errors";
import { legal } from "#/i18n/ru/legal";
import { become_ip_npd } from "#/i18n/ru/mode/performer/become_ip_npd";
import { task_detail } from "#/i18n/ru/mode/performer/task_detail";
import type { PerformerStackParams } from "#/navigation/params";
import type { useStack } from "#/navigation/useStack";

type Navigation = ReturnType<typeof useStack<PerformerStackParams>>;

/** Why the server refuses the task to the performer, and where they can mend the cause. */
export type Refusal = {
  title: string;
  body?: string;
  /** Absent when the performer can't do anything about it. */
  wayOut?: { label: string; open: (navigation: Navigation) => void };
  /** The task is gone, so its screen is left. */
  isFinal?: boolean;
};

type Performer = {
  /** Their documents are being checked. */
  isUnderReview: boolean;
  /**
   * The caller also passes false while the work mode isn't loaded, so false doesn't prove another
   * mode.
   */
  isSelfEmployed: boolean;
};

/** Nothing for a failure that has no dialog of its own. */
export function refusalOf(error: unknown, performer: Performer): Refusal | undefined {
  // Other failures carry no server status or code to decide by.
  if (!(error instanceof ApiError)) return undefined;
  const { status, code, message } = error;
  // Every 409 is settled here, before the other checks. A time conflict keeps the performer on the
  // screen, while any other code, known or not, counts as a lost task and is final.
  if (status === 409) {
    return code === "TASK_TIME_CONFLICT"
      ? {
          title: task_detail.accept_time_conflict_title,
          body: task_detail.accept_time_conflict_body,
        }
      : { title: task_detail.accept_conflict, isFinal: true };
  }
  // Checked by code ahead of the 403 test, so it gets this dialog with any status but 409. A
  // server message wins over the local text; `||` also replaces an empty one, which `??` would
  // keep.
  if (code === "ACTIVE_TASKS_LIMIT_EXCEEDED") {
    return {
      title: task_detail.accept_limit_title,
      body: message || task_detail.accept_limit_body,
      wayOut: {
        label: task_detail.accept_limit_cta,
        // Goes back to the tabs, so the preview leaves the stack; the other ways out open a screen
        // on top of it.
        open: (navigation) => navigation.popTo("Tabs", { screen: "Shifts" }),
      },
    };
  }
  return status === 403 ? missingRight(code, message, performer) : undefined;
}

function missingRight(
  code: ApiError["code"],
  message: string,
  performer: Performer,
): Refusal | undefined {
  switch (code) {
    case "IDENTITY_NOT_VERIFIED":
      // While the documents are being checked there is nothing to do but wait, so this dialog has
      // no way out and gets a plain OK button.
      return performer.isUnderReview
        ? {
            title: task_detail.accept_identity_pending_title,
            body: task_detail.accept_identity_pending_body,
          }
        : {
            title: task_detail.accept_identity_required_title,
            body: task_detail.accept_identity_required_body,
            wayOut: {
              label: task_detail.accept_identity_required_cta,
              open: (navigation) => navigation.navigate("IdentIntro"),
            },
          };
    case "NPD_NOT_REGISTERED":
      return {
        title: task_detail.accept_npd_required_title,
        body: task_detail.accept_npd_required_body,
        wayOut: {
          label: task_detail.accept_npd_required_cta,
          open: (navigation) => navigation.navigate("PerformerSelfEmployed"),
        },
      };
    // These four codes share a title and a destination. Only the server's message, if there is
    // one, can tell them apart.
    case "IP_NOT_ACTIVE":
    case "IP_NAME_MISMATCH":
    case "INN_OWNERSHIP_REQUIRED":
    case "IP_DETAILS_REQUIRED":
      return {
        title: task_detail.accept_ip_not_active_title,
        body: message || task_detail.accept_ip_not_active_body,
        wayOut: {
          label: task_detail.accept_ip_not_active_cta,
          open: (navigation) => navigation.navigate("PerformerIpStatus"),
        },
      };
    case "IP_REQUIRED":
      // The same code leads to different advice: a self-employed performer gets their own text and
      // screen.
      return performer.isSelfEmployed
        ? {
            title: become_ip_npd.accept_title,
            body: become_ip_npd.accept_body,
            wayOut: {
              label: become_ip_npd.how_btn,
              open: (navigation) => navigation.navigate("PerformerBecomeIpNpd"),
            },
          }
        : {
            title: task_detail.accept_ip_required_title,
            body: task_detail.accept_ip_required_body,
            wayOut: {
              label: task_detail.accept_ip_required_cta,
              open: (navigation) => navigation.navigate("PerformerIpStatus"),
            },
          };
    case "PDN_CONSENT_OUTDATED":
      return {
        title: task_detail.accept_pdn_outdated_title,
        body: task_detail.accept_pdn_outdated_body,
        wayOut: {
          label: task_detail.accept_pdn_outdated_cta,
          open: (navigation) =>
            navigation.navigate("PolicyDoc", {
              docType: "pdn_consent",
              title: legal.doc_type_labels.pdn_consent,
              acceptable: true,
            }),
        },
      };
    // A 403 with another code has no dialog, and the caller falls back to the general error text.
    default:
      return undefined;
  }
}
