import { useState } from "react";
import { useCounterpartyProfile } from "#/api/counterparty";
import { common } from "#/i18n/ru/common";
import { counterparty } from "#/i18n/ru/counterparty";
import { useParams } from "#/navigation/useParams";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { EmptyList } from "#/ui/loaded/EmptyList";
import { NotRefreshed } from "#/ui/loaded/NotRefreshed";
import { heldData } from "#/ui/loaded/reading";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { BusinessCard } from "./profile/BusinessCard";
import { PersonCard } from "./profile/PersonCard";
import { RatingCard, ReliabilityCard } from "./profile/RatingCards";
import { ReviewsCard } from "./profile/ReviewsCard";
import { TasksCard } from "./profile/TasksCard";

const titles = { customer: counterparty.title_customer, performer: counterparty.title_performer };

/** The public profile of the task's other party. */
export function CounterpartyProfileScreen() {
  const { taskId } = useParams("CounterpartyProfile");
  const query = useCounterpartyProfile(taskId);
  const profile = heldData(query);
  const [photo, setPhoto] = useState<string | null>(null);
  return (
    <InnerScreen
      title={profile ? titles[profile.role] : counterparty.title_neutral}
      backTestID="counterparty-back"
    >
      <NotRefreshed query={query} />
      {profile ? (
        <ScreenScroll>
          <PersonCard profile={profile} onPhotoPress={setPhoto} />
          <BusinessCard profile={profile} />
          <RatingCard profile={profile} />
          {profile.role === "performer" && <ReliabilityCard profile={profile} />}
          <TasksCard profile={profile} />
          <ReviewsCard reviews={profile.reviews} />
        </ScreenScroll>
      ) : (
        <EmptyList text={query.error ? counterparty.unavailable : common.loading} />
      )}
      <PhotoLightbox uri={photo} onClose={() => setPhoto(null)} />
    </InnerScreen>
  );
}
