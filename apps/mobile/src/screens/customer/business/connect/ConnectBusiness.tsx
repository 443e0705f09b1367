import { useBusinessConfig } from "#/api/business";
import { useBusinessIdentity } from "#/api/businessIdentity";
import { useIdentityStatus } from "#/api/identity";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { NoticeState } from "#/ui/notices/NoticeState";
import { NotLoadedPage } from "../NotLoadedPage";
import type { ReadState } from "../RefreshFailed";
import { ConnectForm } from "./ConnectForm";
import { IdentityNeeded } from "./IdentityNeeded";
import { standingOf } from "./standing";

type Props = { profile: ReadState; onRefresh: () => void };

/** Connects a business. The customer proves their own identity first. */
export function ConnectBusiness({ profile, onRefresh }: Props) {
  const config = useBusinessConfig();
  const isOpen = config.data?.enabled ?? false;
  const status = useIdentityStatus(isOpen);
  const papers = useBusinessIdentity(isOpen);

  if (!config.data) return <NotLoadedPage query={config} onRefresh={onRefresh} />;
  if (!isOpen) {
    return (
      <InnerScreen title={texts.title}>
        <NoticeState icon="building-2" body={texts.disabled} />
      </InnerScreen>
    );
  }
  if (!status.data) return <NotLoadedPage query={status} onRefresh={onRefresh} />;
  const standing = standingOf(status.data, papers.data);
  if (!papers.data && !standing.isProven) {
    return <NotLoadedPage query={papers} onRefresh={onRefresh} />;
  }

  const shared = { standing, queries: [profile, config, status, papers], onRefresh };
  return standing.isProven ? (
    <ConnectForm {...shared} />
  ) : (
    <IdentityNeeded {...shared} selfieCheck={status.data} />
  );
}
