import type { BusinessPartyLookupResponse } from "@quorvel/contract/business";
import { useQueryClient } from "@tanstack/react-query";
import { useRef, useState } from "react";
import { Keyboard } from "react-native";
import { lookupBusiness, useSaveBusiness } from "#/api/business";
import { legalDocumentKey } from "#/api/keys";
import { useLegalDocumentCurrent } from "#/api/legalDocuments";
import { refresh } from "#/api/request/refresh";
import { mayBeOutdated } from "#/api/request/unanswered";
import { useSendOnce } from "#/api/request/useSendOnce";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { business_customer } from "#/i18n/ru/business_customer";
import { digitsOf } from "#/ui/form/typed";
import { useActions } from "#/ui/form/useActions";
import { useBusinessEmail } from "../email/useBusinessEmail";
import { useAuthorityPaper } from "../paper/useAuthorityPaper";
import { firstGate } from "./gates";
import type { Standing } from "./standing";

type Authority = BusinessPartyLookupResponse["authority"];

const denials: Partial<Record<Authority, string>> = {
  identity_required:
    "Паспорт проверен, но этот ИП зарегистрирован на другого человека. Проверьте ИНН.",
  power_of_attorney:
    "Паспорт проверен, но руководителем в ЕГРЮЛ указаны не вы. Понадобится доверенность.",
};

/** The state and the actions of the form that connects a business. */
export function useConnecting({ businessInn = "", isBusinessFixed }: Standing) {
  const cache = useQueryClient();
  const actions = useActions<"lookup" | "paper" | "sample" | "save">(() => business_customer.title);
  const save = useSaveBusiness();
  const sendOnce = useSendOnce();
  const paper = useAuthorityPaper();
  const email = useBusinessEmail();
  const offer = useLegalDocumentCurrent("customer_offer");
  const [typed, setTyped] = useState<string>();
  const [found, setFound] = useState<{ inn: string; party: BusinessPartyLookupResponse }>();
  const [isFormerStated, setFormerStated] = useState(false);
  const [accepted, setAccepted] = useState<{ version: string | undefined }>();

  const inn = isBusinessFixed ? businessInn : (typed ?? businessInn);
  const latestInn = useRef<string>(undefined);
  /** The customer may have changed the number since: the answer is then about another business. */
  const isLatest = () => (latestInn.current ?? inn) === inn;
  const party = found?.inn === inn ? found.party : undefined;
  const version = offer.data?.version;
  // A consent counts only for the offer's current version.
  const isOfferAccepted = accepted !== undefined && (accepted.version ?? version) === version;

  const look = (hasShownPassport: boolean) => {
    Keyboard.dismiss();
    let denial: string | undefined;
    const lookUp = async () => {
      setFound(undefined);
      const answer = await lookupBusiness(inn);
      if (!isLatest()) return;
      setFound({ inn, party: answer });
      if (answer.authority !== "power_of_attorney") paper.discard();
      if (hasShownPassport) denial = denials[answer.authority];
      if (denial) throw new Error("The passport gives no authority");
    };
    actions.prepare("lookup", lookUp, (failure) => denial ?? apiErrorMessage(failure));
  };

  const connect = async () => {
    if (!party || !version) return;
    const body = {
      inn: party.inn,
      contactEmail: email.address,
      acceptOffer: true,
      offerVersion: version,
      formerEmployeesStatement: true,
      ...(paper.paper && { authorityDocumentKey: paper.paper.key }),
    } as const;
    try {
      await sendOnce(body, (idempotencyKey) => save.mutateAsync({ ...body, idempotencyKey }));
    } catch (error) {
      // The server also refuses an offer that has changed since it was loaded.
      if (mayBeOutdated(error)) refresh(cache, [legalDocumentKey("customer_offer")]);
      throw error;
    }
  };

  return {
    actions,
    paper,
    email,
    offer,
    inn,
    changeInn(text: string): void {
      latestInn.current = digitsOf(text, 12);
      setTyped(latestInn.current);
      setFound(undefined);
      paper.discard();
    },
    party,
    isLatest,
    find: () => look(false),
    /** Repeats the search after the passport form, and says if the passport wasn't enough. */
    findAfterProof: () => look(true),
    isFormerStated,
    toggleFormer: () => setFormerStated(!isFormerStated),
    isOfferAccepted,
    toggleOffer: () => setAccepted(isOfferAccepted ? undefined : { version }),
    gate:
      party &&
      firstGate({
        authority: party.authority,
        hasPaper: paper.paper !== undefined,
        email: email.address,
        isEmailVerified: email.isVerified,
        isFormerStated,
        isOfferAccepted,
        hasOffer: offer.data !== undefined,
      }),
    connect: () => actions.change("save", connect),
  };
}

export type Connecting = ReturnType<typeof useConnecting>;
