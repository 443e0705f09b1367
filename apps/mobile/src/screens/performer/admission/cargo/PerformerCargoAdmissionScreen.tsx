/*
 * Opens the cargo admission for the vehicle class given in the route. It joins two queries, the
 * documents and the work mode, into one reading, so that loading, failure and retry are handled
 * once for both. When both have arrived, the verified mode chooses between the application and the
 * advice to become an entrepreneur.
 */
import type { PerformerDocumentsState } from "@quorvel/contract/performer-documents";
import { useWindowDimensions, View } from "react-native";
import { usePerformerDocuments } from "#/api/admission";
import { usePerformerWorkMode } from "#/api/performer";
import { useParams } from "#/navigation/useParams";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { StateTag } from "#/ui/kit/StateTag";
import { Loaded } from "#/ui/loaded/Loaded";
import type { Reading } from "#/ui/loaded/reading";
import { CargoApplication } from "./CargoApplication";
import { EntrepreneursOnly } from "./EntrepreneursOnly";
import { admissionBadge, vehicleClasses } from "./result";

/** What is missing before a performer may drive cargo in one class of vehicle. */
export function PerformerCargoAdmissionScreen() {
  const { subcategoryId } = useParams("PerformerCargoAdmission");
  const documents = usePerformerDocuments();
  const workMode = usePerformerWorkMode();
  // Looked up in the documents alone, so the state tag can appear in the header before the work
  // mode is known.
  const entry = documents.data?.admission.find((each) => each.subcategoryCode === subcategoryId);
  // In large type the state would leave the header no room for its title.
  const hasRoom = useWindowDimensions().fontScale <= 1.4;
  // Kept apart because `both` carries only the documents. A mode other than the two checked below,
  // or none at all, leads to EntrepreneursOnly.
  const verifiedMode = workMode.data?.verifiedMode;

  // There is data only once both queries have some. Without this the work mode could still be
  // undefined when the choice is made, and an entrepreneur would briefly see the wrong screen.
  const both: Reading<PerformerDocumentsState> = {
    data: workMode.data && documents.data,
    error: documents.error ?? workMode.error,
    isFetching: documents.isFetching || workMode.isFetching,
    // Reads both again, even if only one of them failed.
    refetch: () => Promise.all([documents.refetch(), workMode.refetch()]),
  };
  return (
    <InnerScreen
      title={vehicleClasses[subcategoryId]}
      trailing={
        entry &&
        hasRoom && (
          <View>
            <StateTag {...admissionBadge(entry)} />
          </View>
        )
      }
    >
      <Loaded query={both}>
        {(state) =>
          verifiedMode === "ip" || verifiedMode === "ip_npd" ? (
            <CargoApplication
              state={state}
              subcategoryId={subcategoryId}
              onReadAgain={() => void both.refetch()}
            />
          ) : (
            <EntrepreneursOnly subcategoryId={subcategoryId} />
          )
        }
      </Loaded>
    </InnerScreen>
  );
}
